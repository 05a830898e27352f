import { useEffect, useState } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { keepKeyboardProps } from '@/ui/controls/dismissKeyboard';
import { DOUBLE_TAP_MS } from './useClosingTap';

/**
 * Covers its parent for a moment, so that the second tap of a double tap doesn't hit a button that
 * has just appeared. `style` can limit it to a part of the parent.
 */
export function DoubleTapShield({ style }: { style?: ViewStyle }) {
  const [isUp, setIsUp] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setIsUp(false), DOUBLE_TAP_MS);
    return () => clearTimeout(timer);
  }, []);
  return (
    isUp && (
      <View collapsable={false} {...keepKeyboardProps(false)} style={[styles.shield, style]} />
    )
  );
}

const styles = StyleSheet.create({
  shield: {
    ...StyleSheet.absoluteFill,
    // Almost transparent, because on Android, gestures pass through a view without a colour.
    backgroundColor: 'rgba(0, 0, 0, 0.004)',
  },
});
