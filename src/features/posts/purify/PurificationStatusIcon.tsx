import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { Icon } from '@/ui/controls/Icon';
import { vs } from '@/ui/theme/visualScale';
import { PURIFY_ICON_COLORS, PURIFY_ICON_SOURCES } from './purifyStyle';

type Pulse = { peakScale: number; duration: number; opacities: readonly [number, number] };

type DiscStyle = {
  /** Relative to the size of the icon. */
  diameter: number;
  startOpacity: number;
  notPurified: Pulse;
  purified: Pulse;
};

/** The outermost disc comes first, so that it is drawn behind the others. */
const DISCS: readonly DiscStyle[] = [
  {
    diameter: 2,
    startOpacity: 0.1,
    notPurified: { peakScale: 1.6, duration: 2000, opacities: [0.2, 0.1] },
    purified: { peakScale: 1.7, duration: 3000, opacities: [0.2, 0.1] },
  },
  {
    diameter: 1.6,
    startOpacity: 0.2,
    notPurified: { peakScale: 1.4, duration: 1800, opacities: [0.4, 0.2] },
    purified: { peakScale: 1.5, duration: 2500, opacities: [0.4, 0.2] },
  },
  {
    diameter: 1.2,
    startOpacity: 0.4,
    notPurified: { peakScale: 1.2, duration: 1500, opacities: [0.6, 0.4] },
    purified: { peakScale: 1.3, duration: 2000, opacities: [0.4, 0.2] },
  },
];

type PurificationStatusIconProps = { isPurified: boolean; size?: number; animated?: boolean };

/**
 * A red, confused face, or a green, happy one if the post is purified. It glows if `animated` is
 * set.
 */
export function PurificationStatusIcon({
  isPurified,
  size = 24,
  animated = false,
}: PurificationStatusIconProps) {
  const state = isPurified ? 'purified' : 'notPurified';
  const color = PURIFY_ICON_COLORS[state];
  const scaled = vs(size);
  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={isPurified ? '已净化' : '未净化'}
      style={[styles.box, { width: 2 * scaled, height: 2 * scaled }]}
    >
      {DISCS.map((disc) => (
        <Disc
          key={disc.diameter}
          size={disc.diameter * scaled}
          color={color}
          pulse={animated ? disc[state] : undefined}
          startOpacity={disc.startOpacity}
        />
      ))}
      <Icon name={PURIFY_ICON_SOURCES[state]} size={scaled} color={color} />
    </View>
  );
}

type DiscProps = { size: number; color: string; pulse?: Pulse; startOpacity: number };

function Disc({ size, color, pulse, startOpacity }: DiscProps) {
  const scale = useSharedValue(1);
  const opacity = useSharedValue(pulse ? startOpacity : 0);

  useEffect(() => {
    if (!pulse) {
      scale.value = 1;
      opacity.value = 0;
      return;
    }
    const timing = { duration: pulse.duration, easing: Easing.inOut(Easing.ease) };
    const swing = (there: number, back: number) =>
      withRepeat(withSequence(withTiming(there, timing), withTiming(back, timing)), -1);
    scale.value = swing(pulse.peakScale, 1);
    opacity.value = swing(...pulse.opacities);
  }, [pulse]);

  const motion = useAnimatedStyle(() => ({
    opacity: opacity.value,
    transform: [{ scale: scale.value }],
  }));
  return (
    <Animated.View
      style={[
        styles.disc,
        { width: size, height: size, borderRadius: size / 2, backgroundColor: color },
        motion,
      ]}
    />
  );
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center' },
  disc: { position: 'absolute' },
});
