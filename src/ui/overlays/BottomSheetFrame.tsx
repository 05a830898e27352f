import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withSpring,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { OverlayBackdrop } from './OverlayBackdrop';
import { OverlayLayer } from './OverlayLayer';
import { useExitTransition } from './useExitTransition';
import { OVERLAY_CLOSE_MS, useOpenProgress } from './useOpenProgress';

type BottomSheetFrameProps = {
  /** False slides the sheet out without unmounting it. */
  isOpen: boolean;
  /** Called when the user taps the backdrop or pulls down the header, if `dismissable` is true. */
  onDismiss: () => void;
  dismissable?: boolean;
  /** The name for screen readers, for a sheet without a heading. */
  label?: string;
  backdropLabel?: string;
  header?: ReactNode;
  /** Changes when the content is replaced, so that a double tap doesn't hit a new button. */
  contentKey?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

const FLING_SPEED = 900;
const NO_OVERSHOOT = { overshootClamping: true };

export function BottomSheetFrame({
  isOpen,
  onDismiss,
  dismissable = true,
  label,
  backdropLabel = '关闭',
  header,
  contentKey,
  style,
  children,
}: BottomSheetFrameProps) {
  const { rendered } = useExitTransition(isOpen || null);
  const progress = useOpenProgress(isOpen);
  const height = useSharedValue(0);
  const pull = useSharedValue(0);

  const pan = usePanGesture({
    enabled: isOpen && dismissable,
    activeOffsetY: 8,
    failOffsetX: [-24, 24],
    onUpdate: ({ translationY }) => {
      pull.value = Math.max(0, translationY);
    },
    onDeactivate: ({ velocityY }) => {
      const isSwipedAway = pull.value > height.value / 3 || velocityY > FLING_SPEED;
      if (isSwipedAway) {
        scheduleOnRN(onDismiss);
        // Moves the sheet back in case the parent component keeps it open.
        pull.value = withDelay(OVERLAY_CLOSE_MS, withSpring(0, NO_OVERSHOOT));
      } else {
        pull.value = withSpring(0, NO_OVERSHOOT);
      }
    },
  });

  const sheetStyle = useAnimatedStyle(() => ({
    transform: [{ translateY: `${(1 - progress.value) * 100}%` }, { translateY: pull.value }],
  }));

  return (
    <OverlayLayer isOpen={isOpen} isHidden={!rendered} contentKey={contentKey} style={styles.layer}>
      <OverlayBackdrop
        isOpen={isOpen}
        label={backdropLabel}
        onPress={() => dismissable && onDismiss()}
      />
      <Animated.View
        role="dialog"
        accessibilityLabel={label}
        onLayout={({ nativeEvent }) => {
          height.value = nativeEvent.layout.height;
        }}
        style={[styles.sheet, style, sheetStyle]}
      >
        {header && (
          <GestureDetector gesture={pan}>
            <View collapsable={false}>{header}</View>
          </GestureDetector>
        )}
        {children}
      </Animated.View>
    </OverlayLayer>
  );
}

const styles = StyleSheet.create({
  layer: { justifyContent: 'flex-end' },
  sheet: { borderTopLeftRadius: 16, borderTopRightRadius: 16 },
});
