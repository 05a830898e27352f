import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Button, type ButtonProps } from 'react-native-paper';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { ActivityIndicatorExt } from '@/ui/controls/ActivityIndicatorExt';

type DialogButtonProps = Omit<ButtonProps, 'children' | 'style'> & {
  label: string;
  style?: StyleProp<ViewStyle>;
};

/** A button in a form dialog. Its label is also its name in click analytics. */
export function DialogButton({ label, loading, labelStyle, style, ...rest }: DialogButtonProps) {
  return (
    <View style={style}>
      <TrackReport name={label} event={TrackEventType.Click}>
        <Button
          {...rest}
          // Android's screen reader skips the hidden label.
          accessibilityLabel={label}
          labelStyle={[labelStyle, loading && styles.hiddenLabel]}
        >
          {label}
        </Button>
      </TrackReport>
      {/* `Button` would grow for its own spinner and move the button beside it. */}
      {loading && <ActivityIndicatorExt style={styles.spinner} />}
    </View>
  );
}

const styles = StyleSheet.create({
  hiddenLabel: { opacity: 0 },
  spinner: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
