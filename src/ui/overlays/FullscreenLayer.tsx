import { type ReactNode, useEffect } from 'react';
import { type StyleProp, StyleSheet, useWindowDimensions, type ViewStyle } from 'react-native';
import { Portal } from 'react-native-paper';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { dismissKeyboard } from '@/ui/controls/dismissKeyboard';
import { OverlayLayer } from './OverlayLayer';
import { OverlayPortal } from './OverlayPortal';
import { useBackKey } from './useBackKey';
import { useExitTransition } from './useExitTransition';
import { OVERLAY_CLOSE_MS, useOpenProgress } from './useOpenProgress';

type FullscreenLayerProps = {
  visible: boolean;
  onBack: () => void;
  /** Hides the layer but keeps its content, such as typed text. */
  isSuspended?: boolean;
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
  isSuspended = false,
  fades = false,
  style,
  children,
}: FullscreenLayerProps) {
  const { rendered, isOpen, layerKey } = useExitTransition(visible || null);
  const { height } = useWindowDimensions();
  const progress = useOpenProgress(isOpen, fades ? OVERLAY_CLOSE_MS : FULLSCREEN_ENTER_MS);
  const motion = useAnimatedStyle(() =>
    fades
      ? { opacity: progress.value }
      : { transform: [{ translateY: (1 - progress.value) * height }] },
  );
  useBackKey(isOpen && !isSuspended, onBack);
  useEffect(() => {
    // On Android, a hidden text field keeps the focus, so the keyboard could cover the other page.
    if (isOpen && isSuspended) dismissKeyboard();
  }, [isSuspended]);
  return (
    rendered && (
      <OverlayPortal key={layerKey}>
        <OverlayLayer isOpen={isOpen && !isSuspended} isHidden={isSuspended}>
          <Animated.View role="dialog" style={[styles.page, style, motion]}>
            <Portal.Host>{children}</Portal.Host>
          </Animated.View>
        </OverlayLayer>
      </OverlayPortal>
    )
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
