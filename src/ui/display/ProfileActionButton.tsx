import { StyleSheet, Text } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { Icon, type MaterialIconName } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { PRESSED_ROW } from '@/ui/controls/rowPress';
import { useTheme } from '@/ui/theme/useTheme';

type ProfileActionButtonProps = {
  label: string;
  trackName?: string;
  targetUserId: string;
  icon: MaterialIconName;
  loading: boolean;
  onPress: () => void;
};

/** A wide button on a profile page. */
export function ProfileActionButton({
  label,
  trackName = label,
  targetUserId,
  icon,
  loading,
  onPress,
}: ProfileActionButtonProps) {
  const { secondary } = useTheme().colors;
  return (
    <TrackReport
      name={trackName}
      event={TrackEventType.Click}
      extra={{ target_user_id: targetUserId }}
    >
      <PressableExt
        accessibilityLabel={label}
        loading={loading}
        loadingColor={secondary}
        style={({ pressed }) => [styles.button, loading && styles.busy, pressed && PRESSED_ROW]}
        onPress={onPress}
      >
        <Icon name={icon} size={20} color={secondary} />
        <Text style={[styles.label, { color: secondary }]}>{label}</Text>
      </PressableExt>
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    height: 50,
  },
  busy: { opacity: 0.5 },
  label: { fontSize: 17, lineHeight: 24 },
});
