import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';
import { ROWS_BESIDE_CHOICE, WHEEL_ROW_HEIGHT } from './wheelMetrics';

/** Wheels side by side, with a band behind the selected rows. */
export function WheelFrame({ children }: { children: ReactNode }) {
  const { colors, dark } = useTheme();
  // On a dark dialog, `surfaceMuted` would be invisible, because the background has that colour.
  const backgroundColor = dark ? colors.chipIdleBorder : colors.surfaceMuted;
  return (
    <View style={styles.frame}>
      <View style={[styles.band, { backgroundColor }]} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: {
    flexDirection: 'row',
    height: WHEEL_ROW_HEIGHT * (2 * ROWS_BESIDE_CHOICE + 1),
  },
  band: {
    position: 'absolute',
    left: 0,
    right: 0,
    top: ROWS_BESIDE_CHOICE * WHEEL_ROW_HEIGHT,
    height: WHEEL_ROW_HEIGHT,
    borderRadius: 12,
  },
});
