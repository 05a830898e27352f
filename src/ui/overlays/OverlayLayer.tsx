import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react';
import {
  type HostInstance,
  Platform,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { DoubleTapShield } from './DoubleTapShield';
import { disableContentBelow } from './disableContentBelow';
import { ignoreTouchEnd } from './ignoreTouchEnd';
import { recordPressedView } from './recordPressedView';
import { DOUBLE_TAP_MS } from './useClosingTap';
import { useLayerCount } from './useLayerCount';

type OverlayLayerProps = {
  /** False lets touches through to the content below after a moment. */
  isOpen: boolean;
  /** Hides the layer but keeps its layout, so that scroll positions aren't lost. */
  isHidden?: boolean;
  /** Changes when the content is replaced, so that a double tap doesn't hit a new button. */
  contentKey?: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

export function OverlayLayer({
  isOpen,
  isHidden = false,
  contentKey,
  style,
  children,
}: OverlayLayerProps) {
  useEffect(() => useLayerCount.setState(({ layers }) => ({ layers: layers + 1 })), []);
  useLayoutEffect(() => {
    if (isOpen) ignoreTouchEnd();
  }, [isOpen]);
  const layer = useRef<HostInstance>(null);
  useEffect(() => {
    if (isOpen && layer.current) return disableContentBelow(layer.current);
  }, [isOpen]);
  // Blocks touches for a moment after closing, so that the second tap of a double tap doesn't hit
  // the content below.
  const [blocksTouches, setBlocksTouches] = useState(isOpen);
  useEffect(() => {
    if (isOpen) {
      setBlocksTouches(true);
      return;
    }
    const timer = setTimeout(() => setBlocksTouches(false), DOUBLE_TAP_MS);
    return () => clearTimeout(timer);
  }, [isOpen]);
  return (
    <View
      ref={layer}
      aria-hidden={!isOpen}
      accessibilityViewIsModal={isOpen}
      onClickCapture={recordPressedView}
      style={[styles.layer, !isOpen && !blocksTouches && styles.inert, isHidden && styles.hidden]}
    >
      {/* Wrapped in a view, because on Android a gesture root ignores its own `pointerEvents`. */}
      <GestureHandlerRootView style={[styles.gestureRoot, style]}>
        {children}
        <DoubleTapShield key={`${isOpen} ${contentKey}`} />
      </GestureHandlerRootView>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  inert: { pointerEvents: 'none' },
  gestureRoot: { flex: 1 },
  hidden: Platform.select<ViewStyle & { visibility?: 'hidden' }>({
    web: { visibility: 'hidden' },
    default: { opacity: 0 },
  }),
});
