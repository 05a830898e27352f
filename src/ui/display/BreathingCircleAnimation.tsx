import { type ReactNode, useEffect, useId } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  Easing,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import Svg, { Circle, Defs, RadialGradient, Stop } from 'react-native-svg';

const BREATH_MS = 4000;
const RETURN_MS = 200;

type Props = { isPlaying: boolean; speed?: number };

/** A glowing circle that grows with each breath in and shrinks with each breath out. */
export function BreathingCircleAnimation({ isPlaying, speed = 1 }: Props) {
  const breath = useSharedValue(0);

  useEffect(() => {
    const grow = withTiming(1, { duration: BREATH_MS / speed, easing: Easing.inOut(Easing.sin) });
    breath.value = isPlaying ? withRepeat(grow, -1, true) : withTiming(0, { duration: RETURN_MS });
  }, [isPlaying, speed]);

  return (
    <View style={StyleSheet.absoluteFill}>
      <BreathingLayer breath={breath} from={0.74} to={1}>
        <Glow stops={HALO} />
      </BreathingLayer>
      <BreathingLayer breath={breath} from={0.62} to={0.98}>
        <Ring opacity={0.28} />
      </BreathingLayer>
      <BreathingLayer breath={breath} from={0.58} to={0.86}>
        <Ring opacity={0.5} />
      </BreathingLayer>
      <BreathingLayer breath={breath} from={0.5} to={0.72}>
        <Glow stops={CORE} />
      </BreathingLayer>
    </View>
  );
}

type LayerProps = { breath: SharedValue<number>; from: number; to: number; children: ReactNode };

function BreathingLayer({ breath, from, to, children }: LayerProps) {
  const scale = useAnimatedStyle(() => ({
    transform: [{ scale: from + (to - from) * breath.value }],
  }));
  return <Animated.View style={[StyleSheet.absoluteFill, scale]}>{children}</Animated.View>;
}

type GradientStop = { at: number; color: string; opacity: number };

const HALO: GradientStop[] = [
  { at: 0, color: '#7C5CFF', opacity: 0.9 },
  { at: 0.62, color: '#5B3FD6', opacity: 0.62 },
  { at: 1, color: '#5B3FD6', opacity: 0 },
];
const CORE: GradientStop[] = [
  { at: 0, color: '#FFFFFF', opacity: 1 },
  { at: 0.36, color: '#DCCFFF', opacity: 1 },
  { at: 0.78, color: '#8B6CFF', opacity: 1 },
  { at: 1, color: '#6A4BE8', opacity: 0.9 },
];

function Glow({ stops }: { stops: GradientStop[] }) {
  // Without a unique id, a browser may use the gradient of a hidden page.
  const id = useId();
  return (
    <Svg width="100%" height="100%" viewBox="0 0 100 100">
      <Defs>
        <RadialGradient id={id}>
          {stops.map(({ at, color, opacity }) => (
            <Stop key={at} offset={at} stopColor={color} stopOpacity={opacity} />
          ))}
        </RadialGradient>
      </Defs>
      <Circle cx={50} cy={50} r={50} fill={`url(#${id})`} />
    </Svg>
  );
}

function Ring({ opacity }: { opacity: number }) {
  return <View style={[styles.ring, { opacity }]} />;
}

const styles = StyleSheet.create({
  ring: { flex: 1, borderRadius: 999, borderWidth: 1.5, borderColor: '#FFFFFF' },
});
