import { Text } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { Icon, type MaterialIconName } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { COLORS, styles } from '../accountStyles';

type ActionRowProps = {
  label: string;
  /** The name used in click analytics. */
  trackName?: string;
  accessibilityLabel?: string;
  icon?: MaterialIconName;
  isDestructive?: boolean;
  isBusy?: boolean;
  onPress: () => void;
};

export function ActionRow({
  label,
  trackName = label,
  accessibilityLabel = label,
  icon,
  isDestructive = false,
  isBusy = false,
  onPress,
}: ActionRowProps) {
  return (
    <TrackReport name={trackName} event={TrackEventType.Click}>
      <PressableExt
        accessibilityLabel={accessibilityLabel}
        loading={isBusy}
        loadingColor={styles.destructiveText.color}
        onPress={onPress}
        style={({ pressed }) => [styles.actionRow, pressed && styles.rowPressed]}
      >
        <Text style={[styles.actionText, isDestructive && styles.destructiveText]}>{label}</Text>
        {icon && <Icon name={icon} size={18} color={COLORS.value} />}
      </PressableExt>
    </TrackReport>
  );
}
