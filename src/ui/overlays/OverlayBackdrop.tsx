import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { PressableExt } from '@/ui/controls/PressableExt';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { OVERLAY_CLOSE_MS } from './useOpenProgress';

type OverlayBackdropProps = {
  isOpen: boolean;
  /** The name for screen readers, which ignore a backdrop without a name. */
  label?: string;
  onPress: () => void;
};

export function OverlayBackdrop({ isOpen, label, onPress }: OverlayBackdropProps) {
  const opacity = useSharedValue(0);
  useEffect(() => {
    // Fades in and out linearly, so that the screen stays about equally dark when one layer
    // replaces another.
    opacity.value = withTiming(isOpen ? 1 : 0, {
      duration: OVERLAY_CLOSE_MS,
      easing: Easing.linear,
    });
  }, [isOpen]);
  // With an inline style, a render during the animation would reset the opacity for a frame.
  const shade = useAnimatedStyle(() => ({ opacity: opacity.value }));
  return (
    <Animated.View style={[styles.backdrop, shade]}>
      <PressableExt
        accessible={label !== undefined}
        accessibilityLabel={label}
        onPress={onPress}
        style={styles.fill}
        testID="overlay-backdrop"
      />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  backdrop: {
    ...StyleSheet.absoluteFill,
    backgroundColor: CURRENT_THEME.colors.sheetOverlay,
  },
  fill: { flex: 1 },
});
