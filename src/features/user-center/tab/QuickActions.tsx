import { router } from 'expo-router';
import { StyleSheet, Text, View } from 'react-native';
import { openCharacterCreateEditor } from '@/features/creation-kit/stores/openCharacterCreateEditor';
import { openSkitCreateEditor } from '@/features/creation-kit/stores/openSkitCreateEditor';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { openOfficialHelpCenter } from '@/platform/navigation/officialPages';
import { TrackEventType } from '@/shared/analytics/events';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { message } from '@/ui/overlays/toast/message';
import { USER_CENTER_COLORS } from '../userCenterColors';
import { USER_CENTER_VISIBLE_QUICK_ACTIONS, type UserCenterQuickAction } from './userCenterItems';

const ACTIONS: Partial<Record<UserCenterQuickAction['key'], () => void>> = {
  edit_profile: () => router.navigate('/edit-profile'),
  create_skit: () => openSkitCreateEditor(),
  create_character: () => openCharacterCreateEditor(),
  usage_guide: openOfficialHelpCenter,
};

export function QuickActions() {
  return (
    <View style={styles.row}>
      {USER_CENTER_VISIBLE_QUICK_ACTIONS.map(({ key, label, icon }) => (
        <TrackReport
          key={key}
          name={`个人中心-${label}`}
          event={[TrackEventType.Expose, TrackEventType.Click]}
        >
          <PressableExt
            accessibilityLabel={label}
            style={styles.tile}
            onPress={ACTIONS[key] ?? (() => message.info('敬请期待'))}
          >
            <Icon family="ionicons" name={icon} size={20} color={USER_CENTER_COLORS.textBody} />
            <Text numberOfLines={1} style={styles.label}>
              {label}
            </Text>
          </PressableExt>
        </TrackReport>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8, paddingHorizontal: 16 },
  tile: {
    flex: 1,
    height: 68,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    borderRadius: 12,
    backgroundColor: USER_CENTER_COLORS.surfaceMuted,
  },
  label: { fontSize: 12, lineHeight: 18, color: USER_CENTER_COLORS.textBody },
});
