import { type StyleProp, StyleSheet, Text, type TextStyle, type ViewStyle } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { T } from '@/shared/i18n/translate';
import { AUTH_LAYOUT } from '@/ui/theme/authLayout';
import { useTheme } from '@/ui/theme/useTheme';
import { PressableExt } from './PressableExt';

type WeChatPrimaryButtonProps = {
  title: string;
  /** Defaults to the title. Needed if the title changes, for example while saving. */
  accessibilityLabel?: string;
  /** The name used in click analytics. */
  trackName?: string;
  onPress: () => void;
  disabled?: boolean;
  loading?: boolean;
  style?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
};

export function WeChatPrimaryButton({
  title,
  accessibilityLabel = title,
  trackName = `按钮:${title}`,
  onPress,
  disabled = false,
  loading = false,
  style,
  titleStyle,
}: WeChatPrimaryButtonProps) {
  const { colors } = useTheme();
  return (
    <TrackReport name={trackName} event={TrackEventType.Click}>
      <PressableExt
        accessibilityLabel={T(accessibilityLabel)}
        disabled={disabled}
        loading={loading}
        loadingColor={colors.onPrimary}
        onPress={onPress}
        style={({ pressed }) => [
          styles.button,
          { backgroundColor: disabled || loading ? colors.primaryDisabled : colors.primary },
          pressed && styles.pressed,
          style,
        ]}
      >
        <Text style={[styles.title, { color: colors.onPrimary }, titleStyle]}>{T(title)}</Text>
      </PressableExt>
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  button: {
    height: AUTH_LAYOUT.buttonHeight,
    marginTop: 24,
    borderRadius: AUTH_LAYOUT.buttonHeight / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  pressed: { opacity: 0.6 },
  title: { fontSize: AUTH_LAYOUT.bodyFontSize, fontWeight: '600' },
});
