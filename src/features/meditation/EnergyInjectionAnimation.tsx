import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated, {
  Easing,
  FadeIn,
  FadeOut,
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withRepeat,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { Icon } from '@/ui/controls/Icon';
import { ENERGY_STONE_SIZE, EnergyIcon } from '@/ui/display/EnergyIcon';
import { useTheme } from '@/ui/theme/useTheme';

const STARS = Array.from({ length: 10 }, (_, index) => index);
const STAR_DELAY_MS = 100;
const FLIGHT = { duration: 2000, easing: Easing.out(Easing.cubic) };
/**
 * The stars start in a ring whose radius is 30% of this value. The ring shrinks to a point during
 * the flight.
 */
const RING_SCALE = 20;
const PULSE_DELAY_MS = 1500;
const CLOSING_TEXT_DELAY_MS = 2000;
const COMPLETE_MS = 3500;

export type Point = { x: number; y: number };

type EnergyInjectionAnimationProps = {
  energyGained: number;
  startPosition: Point;
  endPosition: Point;
  onComplete: () => void;
};

/** Animates the energy as stars that fly from the button to the stone. */
export function EnergyInjectionAnimation({
  energyGained,
  startPosition: start,
  endPosition: end,
  onComplete,
}: EnergyInjectionAnimationProps) {
  const { colors } = useTheme();
  const stoneScale = useSharedValue(1);
  const stoneOpacity = useSharedValue(1);
  const amountScale = useSharedValue(0.5);
  const amountOpacity = useSharedValue(0);
  const closingTextOpacity = useSharedValue(0);
  const complete = useEffectEvent(onComplete);

  useEffect(() => {
    const pulse = (peak: number) => {
      const beat = withSequence(
        withTiming(peak, { duration: 200 }),
        withTiming(1, { duration: 200 }),
      );
      return withDelay(PULSE_DELAY_MS, withRepeat(beat, 3));
    };
    stoneScale.value = pulse(1.5);
    stoneOpacity.value = pulse(0.6);
    amountOpacity.value = withDelay(PULSE_DELAY_MS, withTiming(1, { duration: 300 }));
    amountScale.value = withDelay(
      PULSE_DELAY_MS,
      withSequence(
        withTiming(1.5, { duration: 400 }),
        withTiming(1.2, { duration: 200 }),
        withTiming(1, { duration: 200 }),
      ),
    );
    closingTextOpacity.value = withDelay(CLOSING_TEXT_DELAY_MS, withTiming(1, { duration: 500 }));
    const timer = setTimeout(() => complete(), COMPLETE_MS);
    return () => clearTimeout(timer);
  }, [start.x, start.y, end.x, end.y]);

  const stoneMotion = useAnimatedStyle(() => ({
    opacity: stoneOpacity.value,
    transform: [{ scale: stoneScale.value }],
  }));
  const amountMotion = useAnimatedStyle(() => ({
    opacity: amountOpacity.value,
    transform: [{ scale: amountScale.value }],
  }));
  const closingTextMotion = useAnimatedStyle(() => ({ opacity: closingTextOpacity.value }));

  const half = ENERGY_STONE_SIZE / 2;
  return (
    <Animated.View
      entering={FadeIn.duration(200)}
      exiting={FadeOut.duration(280)}
      style={styles.overlay}
    >
      <View style={styles.veil} />
      {STARS.map((index) => (
        <Star key={index} index={index} start={start} end={end} />
      ))}
      <Animated.View
        style={[styles.placed, { left: end.x - half, top: end.y - half }, stoneMotion]}
      >
        <EnergyIcon size={ENERGY_STONE_SIZE} />
      </Animated.View>
      <Animated.View
        style={[
          styles.placed,
          styles.amountBox,
          { left: end.x - 50, top: end.y - 120 },
          amountMotion,
        ]}
      >
        <Text style={[styles.amount, { color: colors.energyStone }]}>{`+${energyGained}`}</Text>
      </Animated.View>
      <Animated.View
        style={[styles.placed, styles.closing, { top: end.y + 80 }, closingTextMotion]}
      >
        <Text style={styles.closingText}>Energy Injected!</Text>
      </Animated.View>
    </Animated.View>
  );
}

function Star({ index, start, end }: { index: number; start: Point; end: Point }) {
  const { colors } = useTheme();
  const progress = useSharedValue(0);
  const angle = (2 * Math.PI * index) / STARS.length;
  const ring = { x: RING_SCALE * Math.sin(angle), y: RING_SCALE * Math.cos(angle) };
  const from = { x: start.x, y: start.y };
  const distance = { x: end.x - start.x, y: end.y - start.y };

  useEffect(() => {
    progress.value = withDelay(index * STAR_DELAY_MS, withTiming(1, FLIGHT));
  }, [start.x, start.y, end.x, end.y]);

  const flightMotion = useAnimatedStyle(() => {
    const fraction = progress.value;
    const spread = (1 - fraction) * 0.3;
    return {
      opacity: interpolate(fraction, [0, 0.2, 0.8, 1], [0, 1, 1, 0]),
      transform: [
        { translateX: from.x + distance.x * fraction + ring.x * spread - 10 },
        { translateY: from.y + distance.y * fraction + ring.y * spread - 10 },
        { scale: interpolate(fraction, [0, 0.5, 1], [0.8, 1.2, 0.6]) },
      ],
    };
  });
  return (
    <Animated.View style={[styles.placed, flightMotion]}>
      <Icon name="star" size={16 + 2 * (index % 3)} color={colors.energyStone} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  overlay: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  veil: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.8)' },
  placed: { position: 'absolute' },
  amountBox: { width: 100 },
  amount: {
    fontSize: 40,
    lineHeight: 52,
    fontWeight: 'bold',
    textAlign: 'center',
    textShadowColor: '#FFD700',
    textShadowOffset: { width: 0, height: 0 },
    textShadowRadius: 10,
  },
  closing: { left: 0, right: 0 },
  closingText: {
    fontSize: 24,
    lineHeight: 32,
    fontWeight: '600',
    textAlign: 'center',
    color: '#FFFFFF',
  },
});
