import { Pressable, StyleSheet } from 'react-native';
import { useClosingTap } from '@/ui/overlays/useClosingTap';

type OutsideTapAreaProps = { label: string; onPress: () => void };

/** Covers the area behind an open menu or bubble and receives the taps outside it. */
export function OutsideTapArea({ label, onPress }: OutsideTapAreaProps) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      onPress={useClosingTap(onPress)}
      style={StyleSheet.absoluteFill}
    />
  );
}
