import { Pressable, StyleSheet } from 'react-native';
import { useClosingTap } from '@/ui/overlays/useClosingTap';

type OutsideTapAreaProps = { label: string; onPress: () => void };

/** Lies under an open menu or bubble and takes the taps that miss it. */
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
