import { type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { T } from '@/shared/i18n/translate';
import { AUTH_LAYOUT } from '@/ui/theme/authLayout';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { PressableExt } from './PressableExt';

type WeChatPrimaryButtonProps = {
  title: string;
  /** Under which clicks are recorded. */
  trackName?: string;
  onPress: () => void;
  disabled?: boolean;
  loading?: boolean;
  style?: StyleProp<ViewStyle>;
};

const { colors } = CURRENT_THEME;

export function WeChatPrimaryButton({
  title,
  trackName = `按钮:${title}`,
  onPress,
  disabled = false,
  loading = false,
  style,
}: WeChatPrimaryButtonProps) {
  return (
    <TrackReport name={trackName} event={TrackEventType.Click}>
      <PressableExt
        accessibilityRole="button"
        accessibilityLabel={T(title)}
        disabled={disabled}
        loading={loading}
        loadingColor={colors.surface}
        onPress={onPress}
        style={({ pressed }) => [
          styles.button,
          (disabled || loading) && styles.inert,
          pressed && styles.pressed,
          style,
        ]}
      >
        <Text style={styles.title}>{T(title)}</Text>
      </PressableExt>
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  button: {
    height: AUTH_LAYOUT.buttonHeight,
    marginTop: 24,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.primary,
  },
  inert: { backgroundColor: colors.primaryDisabled },
  pressed: { opacity: 0.85 },
  title: { fontSize: AUTH_LAYOUT.bodyFontSize, fontWeight: '600', color: colors.surface },
});
