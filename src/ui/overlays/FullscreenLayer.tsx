import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, useWindowDimensions, type ViewStyle } from 'react-native';
import { Portal } from 'react-native-paper';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { OverlayLayer } from './OverlayLayer';
import { OverlayPortal } from './OverlayPortal';
import { useBackKey } from './useBackKey';
import { useExitTransition } from './useExitTransition';
import { OVERLAY_CLOSE_MS, useOpenProgress } from './useOpenProgress';

type FullscreenLayerProps = {
  visible: boolean;
  onBack: () => void;
  /** Fades in instead of sliding up. */
  fades?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

export const FULLSCREEN_ENTER_MS = 320;

/** A page that covers the whole app, wherever it is rendered. */
export function FullscreenLayer({
  visible,
  onBack,
  fades = false,
  style,
  children,
}: FullscreenLayerProps) {
  const { rendered, isOpen, opening } = useExitTransition(visible || null);
  const { height } = useWindowDimensions();
  const progress = useOpenProgress(isOpen, fades ? OVERLAY_CLOSE_MS : FULLSCREEN_ENTER_MS);
  const motion = useAnimatedStyle(() =>
    fades
      ? { opacity: progress.value }
      : { transform: [{ translateY: (1 - progress.value) * height }] },
  );
  useBackKey(isOpen, onBack);
  return (
    rendered && (
      <OverlayPortal key={opening}>
        <OverlayLayer isOpen={isOpen}>
          <Animated.View role="dialog" style={[styles.page, style, motion]}>
            <Portal.Host>{children}</Portal.Host>
          </Animated.View>
        </OverlayLayer>
      </OverlayPortal>
    )
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
