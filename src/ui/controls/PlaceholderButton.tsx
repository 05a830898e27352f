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
  /** Height of the field beside it while that has one line. */
  height: number;
};

/** Stands beside a text field for something that the app cannot do yet. */
export function PlaceholderButton({ label, icon, notice, height }: PlaceholderButtonProps) {
  const { colors } = useTheme();
  return (
    <TrackReport name={label} event={TrackEventType.Click}>
      <PressableExt
        accessibilityRole="button"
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
