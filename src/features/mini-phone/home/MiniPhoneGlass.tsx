import { BlurView } from 'expo-blur';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

export const MINI_PHONE_GLASS_BG = 'rgba(255,255,255,0.28)';
export const MINI_PHONE_GLASS_BORDER = 'rgba(255,255,255,0.45)';

type MiniPhoneGlassProps = { children: ReactNode; style?: StyleProp<ViewStyle> };

export function MiniPhoneGlass({ children, style }: MiniPhoneGlassProps) {
  return (
    <View style={[styles.panel, style]}>
      <BlurView intensity={48} tint="light" style={StyleSheet.absoluteFill} />
      <View style={[StyleSheet.absoluteFill, styles.fill]} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    overflow: 'hidden',
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: MINI_PHONE_GLASS_BORDER,
  },
  fill: { backgroundColor: MINI_PHONE_GLASS_BG },
});
