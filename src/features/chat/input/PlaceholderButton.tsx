import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { Icon, type MaterialIconName } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { message } from '@/ui/overlays/toast/message';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { styles } from './chatInputStyles';

type PlaceholderButtonProps = { label: string; icon: MaterialIconName; notice: string };

/** Stands for something that the app cannot do yet. */
export function PlaceholderButton({ label, icon, notice }: PlaceholderButtonProps) {
  return (
    <TrackReport name={label} event={TrackEventType.Click}>
      <PressableExt
        accessibilityRole="button"
        accessibilityLabel={label}
        dismissKeyboard={false}
        onPress={() => message.info(notice)}
        style={styles.besideField}
      >
        <Icon name={icon} size={24} color={CURRENT_THEME.colors.textPrimaryOnLight} />
      </PressableExt>
    </TrackReport>
  );
}
