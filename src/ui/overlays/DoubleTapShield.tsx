import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DOUBLE_TAP_MS } from './useClosingTap';

/**
 * Covers buttons for a moment after they appear, so that the second tap of a double tap doesn't hit
 * one by accident.
 */
export function DoubleTapShield() {
  const [isUp, setIsUp] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setIsUp(false), DOUBLE_TAP_MS);
    return () => clearTimeout(timer);
  }, []);
  return isUp && <View collapsable={false} style={styles.shield} />;
}

const styles = StyleSheet.create({
  shield: {
    ...StyleSheet.absoluteFill,
    // Almost transparent, because Android's gestures pass through a view without a colour.
    backgroundColor: 'rgba(0, 0, 0, 0.004)',
  },
});
