import {
  isValidElement,
  type ReactElement,
  type ReactNode,
  useEffect,
  useRef,
  useState,
} from 'react';
import {
  type HostInstance,
  type LayoutRectangle,
  Modal,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ClosingShield } from '@/ui/overlays/ClosingShield';
import { OverlayCoveringId } from '@/ui/overlays/covering/useOverlayCoveringStore';
import { useRegisterOverlayCovering } from '@/ui/overlays/covering/useRegisterOverlayCovering';
import { DoubleTapShield } from '@/ui/overlays/DoubleTapShield';
import { OverlayLayer } from '@/ui/overlays/OverlayLayer';
import { OverlayPortal } from '@/ui/overlays/OverlayPortal';
import { useBackKey } from '@/ui/overlays/useBackKey';
import { useExitTransition } from '@/ui/overlays/useExitTransition';
import { OVERLAY_CLOSE_MS, useOpenProgress } from '@/ui/overlays/useOpenProgress';
import { OutsideTapArea } from './OutsideTapArea';
import { resolveModalMenuPosition } from './resolveModalMenuPosition';

export type AnchoredMenuProps = {
  visible: boolean;
  /** Called on a tap outside the menu, on the back key and when another page opens. */
  onDismiss: () => void;
  /**
   * The element that opens the menu, or a point in the window. The component also renders the
   * element.
   */
  anchor: ReactElement | { x: number; y: number };
  anchorPosition?: 'top' | 'bottom';
  /** "modal" shows the menu in a React Native `Modal`. This requires an element as `anchor`. */
  presentation?: 'portal' | 'modal';
  style?: StyleProp<ViewStyle>;
  testID?: string;
  children?: ReactNode;
};

export function AnchoredMenu({
  visible,
  onDismiss,
  anchor,
  anchorPosition = 'bottom',
  presentation = 'portal',
  style,
  testID,
  children,
}: AnchoredMenuProps) {
  const anchorView = useRef<HostInstance>(null);
  const window = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const [anchorRect, setAnchorRect] = useState<LayoutRectangle>();
  const [panelSize, setPanelSize] = useState({ width: 160, height: 48 });

  const hasAnchorElement = isValidElement(anchor);
  useRegisterOverlayCovering(OverlayCoveringId.Menu, visible, { onLeaveForRoute: onDismiss });

  // Sets the position only when the menu opens, because the caller may change `anchor` while the
  // menu is still closing.
  useEffect(() => {
    if (!visible) return;
    setAnchorRect(hasAnchorElement ? undefined : { ...anchor, width: 0, height: 0 });
    if (!hasAnchorElement) return;
    const frame = requestAnimationFrame(() => {
      anchorView.current?.measureInWindow((x, y, width, height) =>
        setAnchorRect({ x, y, width, height }),
      );
    });
    return () => cancelAnimationFrame(frame);
  }, [visible]);

  const { left, top } = resolveModalMenuPosition(
    anchorRect ?? { x: 0, y: 0, width: 0, height: 0 },
    panelSize,
    window,
    insets,
    anchorPosition,
  );
  const Layer = presentation === 'modal' && hasAnchorElement ? ModalLayer : PortalLayer;
  return (
    <>
      {hasAnchorElement && (
        <View ref={anchorView} collapsable={false}>
          {anchor}
        </View>
      )}
      <Layer visible={visible} onDismiss={onDismiss}>
        <OutsideTapArea label="关闭菜单" onPress={onDismiss} />
        <View
          accessibilityRole="menu"
          testID={testID}
          onLayout={({ nativeEvent }) => setPanelSize(nativeEvent.layout)}
          style={[
            styles.panel,
            style,
            { transform: [{ translateX: left }, { translateY: top }] },
            !anchorRect && styles.unplaced,
          ]}
        >
          {children}
        </View>
      </Layer>
    </>
  );
}

type LayerProps = Pick<AnchoredMenuProps, 'visible' | 'onDismiss' | 'children'>;

function ModalLayer({ visible, onDismiss, children }: LayerProps) {
  // `Modal` handles the phone's back key and Escape, but not a browser's back button.
  useBackKey(visible, onDismiss);
  return (
    <>
      <Modal
        visible={visible}
        transparent
        animationType="fade"
        statusBarTranslucent
        navigationBarTranslucent
        onRequestClose={onDismiss}
      >
        {children}
        <DoubleTapShield />
      </Modal>
      <ClosingShield isOpen={visible} />
    </>
  );
}

function PortalLayer({ visible, onDismiss, children }: LayerProps) {
  const { rendered, isOpen, layerKey } = useExitTransition(visible || null);
  const progress = useOpenProgress(isOpen, OVERLAY_CLOSE_MS);
  const fade = useAnimatedStyle(() => ({ opacity: progress.value }));
  useBackKey(isOpen, onDismiss);
  return (
    rendered && (
      <OverlayPortal key={layerKey}>
        <OverlayLayer isOpen={isOpen}>
          <Animated.View style={[styles.layer, fade]}>{children}</Animated.View>
        </OverlayLayer>
      </OverlayPortal>
    )
  );
}

const styles = StyleSheet.create({
  layer: { flex: 1 },
  // Positioned by a transform, because a large `left` would reduce the panel's available width.
  panel: { position: 'absolute', left: 0, top: 0, overflow: 'hidden' },
  unplaced: { opacity: 0 },
});
