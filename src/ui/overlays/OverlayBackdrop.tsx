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
import { OVERLAY_LEAVE_MS } from './useOpenProgress';

type OverlayBackdropProps = {
  isOpen: boolean;
  /** Makes the backdrop a button for screen readers too. */
  label?: string;
  onPress: () => void;
};

export function OverlayBackdrop({ isOpen, label, onPress }: OverlayBackdropProps) {
  const isButton = label !== undefined;
  const opacity = useSharedValue(0);
  useEffect(() => {
    // At an even pace both ways, so that the screen stays as dark while one layer relieves another.
    opacity.value = withTiming(isOpen ? 1 : 0, {
      duration: OVERLAY_LEAVE_MS,
      easing: Easing.linear,
    });
  }, [isOpen]);
  // Inline, the value would be missing for a frame whenever the sheet is drawn again as it opens.
  const shade = useAnimatedStyle(() => ({ opacity: opacity.value }));
  return (
    <Animated.View style={[styles.backdrop, shade]}>
      <PressableExt
        accessible={isButton}
        tabIndex={isButton ? 0 : -1}
        accessibilityRole={isButton ? 'button' : undefined}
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
