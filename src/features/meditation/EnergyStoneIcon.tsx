import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { ENERGY_STONE_SIZE, EnergyIcon } from '@/ui/display/EnergyIcon';

const BREATH = { duration: 2000, easing: Easing.inOut(Easing.ease) };
const REST = { duration: 300 };

/** The energy stone, which pulses while the user meditates. */
export function EnergyStoneIcon({ isActive = false }: { isActive?: boolean }) {
  const scale = useSharedValue(1);
  const opacity = useSharedValue(1);

  useEffect(() => {
    const breathe = (peak: number) =>
      withRepeat(withSequence(withTiming(peak, BREATH), withTiming(1, BREATH)), -1);
    scale.value = isActive ? breathe(1.4) : withTiming(1, REST);
    opacity.value = isActive ? breathe(0.5) : withTiming(1, REST);
  }, [isActive]);

  const breathMotion = useAnimatedStyle(() => ({
    opacity: opacity.value,
    transform: [{ scale: scale.value }],
  }));
  return (
    <Animated.View style={[styles.stone, breathMotion]}>
      <EnergyIcon size={ENERGY_STONE_SIZE} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({ stone: { alignItems: 'center', marginVertical: 8 } });
