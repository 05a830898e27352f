import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  Easing,
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { Icon } from '@/ui/controls/Icon';
import { ENERGY_STONE_SIZE, EnergyIcon } from '@/ui/display/EnergyIcon';
import { useTheme } from '@/ui/theme/useTheme';
import { PurificationStatusIcon } from './PurificationStatusIcon';
import { PURIFY_STATUS_ICON_OFFSET, PURIFY_STATUS_ICON_SIZE } from './purifyStyle';

const PARTICLE_COUNT = 8;
const PARTICLES = Array.from({ length: PARTICLE_COUNT }, (_, index) => index);

/**
 * How long the energy takes to reach the icon. The two delays below begin once it has arrived and
 * the server has confirmed the purification.
 */
const ARRIVED_MS = 1900;
const TURN_GREEN_MS = 200;
const COMPLETE_MS = 800;

type Position = { x: number; y: number };

type PurificationAnimationProps = {
  energyStonePosition: Position;
  statusIconPosition: Position;
  /** Whether the server has purified the post. Until then the icon stays red. */
  isGranted: boolean;
  onComplete: () => void;
};

/** Shows energy flying from the energy stone to the post's icon. */
export function PurificationAnimation({
  energyStonePosition,
  statusIconPosition,
  isGranted,
  onComplete,
}: PurificationAnimationProps) {
  const { colors } = useTheme();
  const [hasArrived, setHasArrived] = useState(false);
  const [isPurified, setIsPurified] = useState(false);
  const scale = useSharedValue(1);
  const opacity = useSharedValue(1);
  const complete = useEffectEvent(onComplete);

  useEffect(() => {
    const timer = setTimeout(() => setHasArrived(true), ARRIVED_MS);
    return () => clearTimeout(timer);
  }, []);

  useEffect(() => {
    if (!hasArrived || !isGranted) return;
    scale.value = withSequence(
      withTiming(1.5, { duration: 200, easing: Easing.out(Easing.ease) }),
      withTiming(1, { duration: 200, easing: Easing.in(Easing.ease) }),
    );
    opacity.value = withSequence(
      withTiming(0.3, { duration: 100 }),
      withTiming(1, { duration: 100 }),
    );
    const timers = [
      setTimeout(() => setIsPurified(true), TURN_GREEN_MS),
      setTimeout(() => complete(), COMPLETE_MS),
    ];
    return () => timers.forEach(clearTimeout);
  }, [hasArrived, isGranted]);

  const pulse = useAnimatedStyle(() => ({
    opacity: opacity.value,
    transform: [{ scale: scale.value }],
  }));
  return (
    <View style={[styles.overlay, { backgroundColor: colors.background }]}>
      <View style={[styles.placed, placeAt(energyStonePosition)]}>
        <EnergyIcon size={ENERGY_STONE_SIZE} />
      </View>
      {PARTICLES.map((index) => (
        <Particle key={index} index={index} from={energyStonePosition} to={statusIconPosition} />
      ))}
      <Animated.View style={[styles.placed, placeAt(statusIconPosition), pulse]}>
        <PurificationStatusIcon isPurified={isPurified} animated size={PURIFY_STATUS_ICON_SIZE} />
      </Animated.View>
    </View>
  );
}

function placeAt({ x, y }: Position) {
  return { left: x, top: y };
}

function Particle({ index, from, to }: { index: number; from: Position; to: Position }) {
  const { colors } = useTheme();
  const progress = useSharedValue(0);
  const spread = (index / PARTICLE_COUNT) * 10 - 5;
  const distance = { x: to.x + spread - from.x, y: to.y + spread - from.y };
  const start = {
    x: from.x + PURIFY_STATUS_ICON_OFFSET.x,
    y: from.y + PURIFY_STATUS_ICON_OFFSET.y,
  };

  useEffect(() => {
    progress.value = withDelay(
      300 + 100 * index,
      withTiming(1, { duration: 800, easing: Easing.out(Easing.ease) }),
    );
  }, []);

  const flight = useAnimatedStyle(() => ({
    opacity: interpolate(progress.value, [0, 0.3, 0.7, 1], [0, 1, 1, 0]),
    transform: [
      { translateX: start.x + progress.value * distance.x },
      { translateY: start.y + progress.value * distance.y },
    ],
  }));
  return (
    <Animated.View style={[styles.placed, flight]}>
      <Icon name="lightning-bolt" size={32} color={colors.energyStone} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  overlay: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
  placed: { position: 'absolute' },
});
