import { StyleSheet } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { message } from '../overlays/toast/message';
import { useTheme } from '../theme/useTheme';
import { Icon, type MaterialIconName } from './Icon';
import { PressableExt } from './PressableExt';

type PlaceholderButtonProps = {
  label: string;
  icon: MaterialIconName;
  notice: string;
  /** The height of the adjacent text field when it has one line. */
  height: number;
};

/** A button for a feature that isn't available yet, shown next to a text field. */
export function PlaceholderButton({ label, icon, notice, height }: PlaceholderButtonProps) {
  const { colors } = useTheme();
  return (
    <TrackReport name={label} event={TrackEventType.Click}>
      <PressableExt
        accessibilityLabel={label}
        dismissKeyboard={false}
        onPress={() => message.info(notice)}
        style={[styles.box, { height }]}
      >
        <Icon name={icon} size={24} color={colors.textPrimaryOnLight} />
      </PressableExt>
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center', width: 44 },
});
