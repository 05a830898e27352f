import { type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { T } from '@/shared/i18n/translate';
import { PressableExt } from '@/ui/controls/PressableExt';
import { AUTH_LAYOUT } from '@/ui/theme/authLayout';
import { CURRENT_THEME } from '@/ui/theme/theme';

type AuthLinkProps = {
  label: string;
  /** The name used in click analytics. Defaults to the label. */
  trackName?: string;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
};

export function AuthLink({ label, trackName = label, onPress, style }: AuthLinkProps) {
  return (
    <TrackReport name={trackName} event={TrackEventType.Click}>
      <PressableExt
        onPress={onPress}
        style={({ pressed }) => [styles.link, pressed && styles.pressed, style]}
      >
        <Text style={styles.label}>{T(label)}</Text>
      </PressableExt>
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  link: { minWidth: 44, minHeight: 44, justifyContent: 'center' },
  pressed: { opacity: 0.6 },
  label: {
    fontSize: AUTH_LAYOUT.switchAuthModeFontSize,
    lineHeight: 21,
    color: CURRENT_THEME.colors.secondary,
  },
});
