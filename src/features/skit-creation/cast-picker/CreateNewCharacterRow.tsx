import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useTheme } from '@/ui/theme/useTheme';

type CreateNewCharacterRowProps = { onPress: () => void; disabled: boolean };

export function CreateNewCharacterRow({ onPress, disabled }: CreateNewCharacterRowProps) {
  const { colors } = useTheme();
  return (
    <TrackReport name="创建新角色" event={TrackEventType.Click}>
      <PressableExt
        accessibilityLabel="创建新角色"
        disabled={disabled}
        onPress={onPress}
        style={styles.row}
      >
        <View style={[styles.badge, { backgroundColor: colors.surfaceElevated }]}>
          <Icon name="account-plus-outline" size={24} color={colors.primary} />
        </View>
        <Text style={[styles.label, { color: colors.onSurface }]}>创建新角色</Text>
        <Icon name="chevron-right" size={24} color={colors.textTertiaryOnLight} />
      </PressableExt>
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 8,
  },
  badge: {
    width: 48,
    height: 48,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
  },
  label: { flex: 1, fontSize: 17, lineHeight: 22 },
});
