import { StyleSheet, Text } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { Icon, type MaterialIconName } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { WORK_OVERVIEW_COLORS } from './colors';

type WorkBarButtonProps = {
  label: string;
  accessibilityLabel?: string;
  icon: MaterialIconName;
  color?: string;
  loading?: boolean;
  disabled?: boolean;
  onPress: () => void;
};

export function WorkBarButton({
  label,
  accessibilityLabel = label,
  icon,
  color = WORK_OVERVIEW_COLORS.textPrimary,
  loading,
  disabled,
  onPress,
}: WorkBarButtonProps) {
  return (
    <TrackReport name={`作品介绍${label}`} event={[TrackEventType.Expose, TrackEventType.Click]}>
      <PressableExt
        accessibilityLabel={accessibilityLabel}
        loading={loading}
        loadingColor={WORK_OVERVIEW_COLORS.textPrimary}
        disabled={disabled}
        style={styles.button}
        onPress={onPress}
      >
        <Icon name={icon} size={22} color={color} />
        <Text numberOfLines={1} style={styles.label}>
          {label}
        </Text>
      </PressableExt>
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center', gap: 2, width: 48, height: 48 },
  label: { fontSize: 12, lineHeight: 16, color: WORK_OVERVIEW_COLORS.textSecondary },
});
