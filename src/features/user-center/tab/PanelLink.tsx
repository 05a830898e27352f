import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { PressableExt } from '@/ui/controls/PressableExt';
import { USER_CENTER_COLORS } from '../userCenterColors';

type PanelLinkProps = {
  /** The text without the "›" that is shown after it. */
  label: string;
  accessibilityLabel?: string;
  trackName: string;
  textStyle?: StyleProp<TextStyle>;
  onPress: () => void;
};

export function PanelLink({
  label,
  accessibilityLabel = label,
  trackName,
  textStyle,
  onPress,
}: PanelLinkProps) {
  return (
    <TrackReport name={trackName} event={[TrackEventType.Expose, TrackEventType.Click]}>
      <PressableExt
        accessibilityLabel={accessibilityLabel}
        hitSlop={{ top: 6, bottom: 6 }}
        style={styles.link}
        onPress={onPress}
      >
        <Text numberOfLines={1} style={[styles.text, textStyle]}>{`${label} ›`}</Text>
      </PressableExt>
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  link: { minHeight: 32, justifyContent: 'center' },
  text: { fontSize: 13, lineHeight: 18, color: USER_CENTER_COLORS.textHint },
});
