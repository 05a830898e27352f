import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import type { ValueOf } from '@/shared/util/types';
import { Icon, type IoniconName } from '@/ui/controls/Icon';

export const HintBannerType = {
  Info: 'info',
  Success: 'success',
  Warning: 'warning',
  Error: 'error',
} as const;
export type HintBannerType = ValueOf<typeof HintBannerType>;

const LOOKS: Record<HintBannerType, { icon: IoniconName; accent: string }> = {
  info: { icon: 'information-circle-outline', accent: '#C7B8FF' },
  success: { icon: 'checkmark-circle-outline', accent: '#64D98B' },
  warning: { icon: 'warning-outline', accent: '#F2C96D' },
  error: { icon: 'alert-circle-outline', accent: '#FF8798' },
};

export type HintBannerProps = {
  message: string;
  type?: HintBannerType;
  floating?: boolean;
  avoidBackButton?: boolean;
  style?: StyleProp<ViewStyle>;
};

export function HintBanner({
  message,
  type = HintBannerType.Info,
  floating = false,
  avoidBackButton = false,
  style,
}: HintBannerProps) {
  const { icon, accent } = LOOKS[type];
  return (
    <View
      accessible
      accessibilityRole="text"
      accessibilityLabel={message}
      testID="hint-banner"
      style={[
        styles.banner,
        floating ? styles.floating : styles.inline,
        floating && avoidBackButton && styles.besideBackButton,
        style,
      ]}
    >
      <View style={[styles.accentBar, { backgroundColor: accent }]} />
      <Icon family="ionicons" name={icon} size={20} color={accent} style={styles.icon} />
      <Text style={styles.message}>{message}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingLeft: 14,
    paddingRight: 16,
    paddingVertical: 12,
    backgroundColor: 'rgba(24, 25, 31, 0.96)',
    borderRadius: 8,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: 'rgba(255, 255, 255, 0.16)',
    overflow: 'hidden',
    pointerEvents: 'none',
  },
  inline: { marginHorizontal: 12, marginTop: 8, marginBottom: 4 },
  floating: {
    position: 'absolute',
    top: 8,
    left: 16,
    right: 16,
    zIndex: 30,
    boxShadow: '0 6px 18px rgba(0, 0, 0, 0.22)',
  },
  besideBackButton: { left: 50 },
  accentBar: { position: 'absolute', left: 0, top: 0, bottom: 0, width: 3 },
  icon: { flexShrink: 0 },
  message: {
    flex: 1,
    fontSize: 13,
    lineHeight: 19,
    fontWeight: '500',
    color: 'rgba(255, 255, 255, 0.9)',
  },
});
