import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DOUBLE_TAP_MS } from './useClosingTap';

/**
 * Lies for a moment over buttons that have just come: the second tap of a double tap must not press
 * what nobody has aimed at.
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
    // Not quite transparent: Android's gestures reach through what has no colour.
    backgroundColor: 'rgba(0, 0, 0, 0.004)',
  },
});
