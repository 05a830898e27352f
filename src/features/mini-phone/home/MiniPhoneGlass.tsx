import { BlurView } from 'expo-blur';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

export const MINI_PHONE_GLASS_BG = 'rgba(255,255,255,0.28)';
export const MINI_PHONE_GLASS_BORDER = 'rgba(255,255,255,0.45)';

type MiniPhoneGlassProps = { children: ReactNode; style?: StyleProp<ViewStyle> };

export function MiniPhoneGlass({ children, style }: MiniPhoneGlassProps) {
  return (
    <BlurView intensity={48} tint="light" style={[styles.panel, style]}>
      {children}
    </BlurView>
  );
}

const styles = StyleSheet.create({
  panel: {
    overflow: 'hidden',
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: MINI_PHONE_GLASS_BORDER,
    backgroundColor: MINI_PHONE_GLASS_BG,
  },
});
