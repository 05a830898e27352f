import type { AudioSource } from 'expo-audio';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Dimensions, StyleSheet, Text, View } from 'react-native';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { keepScreenOn } from '@/platform/device/keepScreenOn';
import { HOLD_PRESS_PROPS, HOLD_PRESS_STYLE, useHold } from '@/ui/controls/holdPress';
import { PressableExt } from '@/ui/controls/PressableExt';
import { message } from '@/ui/overlays/toast/message';
import { BreathingCircleAnimation } from './BreathingCircleAnimation';
import { tooltipColors } from './TooltipBubble';
import { TooltipExt } from './TooltipExt';
import { useAudio } from './useAudio';

export const DEFAULT_BUTTON_SIZE = Math.min(Dimensions.get('window').width / 2, 200);

const ANIMATION_CONFIG = {
  PRESS_DURATION: 200,
  RELEASE_DURATION: 250,
  DELAY_DURATION: 100,
  SCALE_RATIO: 0.95,
  SPRING_CONFIG: { damping: 50, stiffness: 300 },
};

export type BreathingCircleButtonProps = {
  /** Returns false to refuse the press. */
  onPressIn?: () => unknown;
  onPressOut?: (heldSeconds: number) => void;
  children?: ReactNode;
  size?: number;
  /** The speed of the hold animation; 1 is normal. */
  speed?: number;
  tooltipText?: string;
  bgmSource?: AudioSource;
  disabled?: boolean;
  clearGlobalMessage?: boolean;
};

export function BreathingCircleButton({
  onPressIn,
  onPressOut,
  children,
  size = DEFAULT_BUTTON_SIZE,
  speed,
  tooltipText,
  bgmSource,
  disabled = false,
  clearGlobalMessage = true,
}: BreathingCircleButtonProps) {
  const { startAudio, stopAudio } = useAudio(bgmSource, { isLooping: true });
  const startedAt = useRef<number | null>(null);
  const [isHeld, setIsHeld] = useState(false);
  const [isTooltipOpen, setIsTooltipOpen] = useState(false);
  const ringsOpacity = useSharedValue(1);
  const ringsScale = useSharedValue(1);
  const animationOpacity = useSharedValue(0);

  const startHold = () => {
    if (onPressIn?.() === false) return;
    if (clearGlobalMessage) message.destroy();
    startedAt.current = Date.now();
    const { PRESS_DURATION, DELAY_DURATION, SCALE_RATIO, SPRING_CONFIG } = ANIMATION_CONFIG;
    setIsHeld(true);
    ringsOpacity.value = withTiming(0, { duration: PRESS_DURATION });
    ringsScale.value = withSpring(SCALE_RATIO, SPRING_CONFIG);
    animationOpacity.value = withDelay(DELAY_DURATION, withTiming(1, { duration: PRESS_DURATION }));
    setIsTooltipOpen(Boolean(tooltipText));
    startAudio();
  };

  const endHold = () => {
    if (startedAt.current === null) return; // the press was refused or the hold was discarded
    const heldSeconds = (Date.now() - startedAt.current) / 1000;
    startedAt.current = null;
    const { PRESS_DURATION, RELEASE_DURATION, DELAY_DURATION, SPRING_CONFIG } = ANIMATION_CONFIG;
    setIsHeld(false);
    animationOpacity.value = withTiming(0, { duration: PRESS_DURATION });
    ringsScale.value = withSpring(1, SPRING_CONFIG);
    ringsOpacity.value = withDelay(DELAY_DURATION, withTiming(1, { duration: RELEASE_DURATION }));
    setIsTooltipOpen(false);
    stopAudio();
    onPressOut?.(heldSeconds);
  };

  useEffect(() => (isHeld ? keepScreenOn() : undefined), [isHeld]);
  useEffect(() => {
    if (!isHeld) return;
    useHold.setState({ isHolding: true });
    return () => useHold.setState({ isHolding: false });
  }, [isHeld]);

  // Discards the hold if the button unmounts, so that a later release isn't reported.
  useEffect(
    () => () => {
      startedAt.current = null;
      setIsHeld(false);
      setIsTooltipOpen(false);
      ringsOpacity.value = 1;
      ringsScale.value = 1;
      animationOpacity.value = 0;
    },
    [],
  );

  const ringsStyle = useAnimatedStyle(() => ({
    opacity: ringsOpacity.value,
    transform: [{ scale: ringsScale.value }],
  }));
  const animationStyle = useAnimatedStyle(() => ({ opacity: animationOpacity.value }));

  return (
    <View style={styles.container}>
      <TooltipExt
        visible={isTooltipOpen}
        onClose={() => setIsTooltipOpen(false)}
        content={<Text style={styles.tooltipText}>{tooltipText}</Text>}
        contentStyle={styles.tooltip}
      >
        <PressableExt
          accessibilityLabel={tooltipText}
          disabled={disabled}
          {...HOLD_PRESS_PROPS}
          onPressIn={startHold}
          onPressOut={endHold}
          style={[
            HOLD_PRESS_STYLE,
            { width: size, height: size },
            disabled && styles.disabledPressable,
          ]}
        >
          <Animated.View style={[styles.layer, animationStyle]}>
            <BreathingCircleAnimation isPlaying={isHeld} speed={speed} />
          </Animated.View>
          <Animated.View style={[styles.layer, ringsStyle]}>
            <View style={[styles.outerRing, circle(size)]} />
            <View style={[styles.middleRing, circle(size - 10)]} />
            <View style={[styles.disc, circle(size - 20)]}>
              <View style={[styles.dot, styles.topDot]} />
              <View style={[styles.dot, styles.bottomDot]} />
              <View style={[styles.dot, styles.leftDot]} />
              <View style={[styles.dot, styles.rightDot]} />
              {children}
            </View>
          </Animated.View>
        </PressableExt>
      </TooltipExt>
    </View>
  );
}

function circle(diameter: number) {
  return { width: diameter, height: diameter, borderRadius: diameter / 2 };
}

const styles = StyleSheet.create({
  container: { alignItems: 'center', justifyContent: 'center', paddingVertical: 20 },
  disabledPressable: { opacity: 0.4 },
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  outerRing: {
    position: 'absolute',
    borderWidth: 2,
    borderColor: '#FFFFFF',
    boxShadow: '0 0 14px rgba(255, 255, 255, 0.45)',
  },
  middleRing: {
    position: 'absolute',
    borderWidth: 1,
    borderColor: 'rgba(255, 255, 255, 0.6)',
  },
  disc: {
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 8,
    borderWidth: 1,
    borderColor: 'rgba(255, 255, 255, 0.2)',
    backgroundColor: '#000000',
    boxShadow: '0 2px 10px rgba(0, 0, 0, 0.35)',
  },
  dot: {
    position: 'absolute',
    width: 3,
    height: 3,
    borderRadius: 1.5,
    backgroundColor: '#FFFFFF',
  },
  topDot: { top: 12 },
  bottomDot: { bottom: 12 },
  leftDot: { left: 12 },
  rightDot: { right: 12 },
  tooltip: { maxWidth: 300, paddingHorizontal: 14, paddingVertical: 12 },
  tooltipText: { fontSize: 16, lineHeight: 24, color: tooltipColors.text },
});
