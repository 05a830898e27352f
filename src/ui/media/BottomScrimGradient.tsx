import { LinearGradient, type LinearGradientProps } from 'expo-linear-gradient';
import { memo, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

export const DARK_BOTTOM_SCRIM_COLORS = [
  'rgba(0,0,0,0)',
  'rgba(0,0,0,0.06)',
  'rgba(0,0,0,0.50)',
  'rgba(0,0,0,0.75)',
] as const;
export const DARK_BOTTOM_SCRIM_LOCATIONS = [0, 0.28, 0.62, 1] as const;

type BottomScrimGradientProps = {
  children?: ReactNode;
  colors?: LinearGradientProps['colors'];
  locations?: LinearGradientProps['locations'];
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  pointerEvents?: ViewStyle['pointerEvents'];
};

/** Darkens the lower part of an image, so that the text over it stays readable. */
export const BottomScrimGradient = memo(function BottomScrimGradient({
  children,
  colors = DARK_BOTTOM_SCRIM_COLORS,
  locations = DARK_BOTTOM_SCRIM_LOCATIONS,
  style,
  contentStyle,
  pointerEvents = 'none',
}: BottomScrimGradientProps) {
  return (
    <View style={[styles.scrim, style, { pointerEvents }]}>
      <LinearGradient colors={colors} locations={locations} style={styles.gradient} />
      {children != null && <View style={contentStyle}>{children}</View>}
    </View>
  );
});

const styles = StyleSheet.create({
  scrim: { position: 'absolute', left: 0, right: 0, bottom: 0, justifyContent: 'flex-end' },
  gradient: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
