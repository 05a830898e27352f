import { type ReactNode, type RefObject, useRef, useState } from 'react';
import {
  type HostInstance,
  type LayoutRectangle,
  Platform,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { Portal } from 'react-native-paper';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { OverlayCoveringId } from '@/ui/overlays/covering/useOverlayCoveringStore';
import { useRegisterOverlayCovering } from '@/ui/overlays/covering/useRegisterOverlayCovering';
import { useBackKey } from '@/ui/overlays/useBackKey';
import { OutsideTapArea } from './OutsideTapArea';
import {
  resolveTooltipPosition,
  TOOLTIP_ARROW_SIZE,
  type TooltipPlacement,
} from './tooltipPosition';

export const tooltipColors = {
  background: '#1A1A1A',
  border: '#333333',
  text: '#FFFFFF',
  icon: '#9E9E9E',
};

export type TooltipBubbleProps = {
  anchor: RefObject<HostInstance | null>;
  placement?: TooltipPlacement;
  onClose: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/**
 * An open bubble at its anchor. Calls `onClose` on a tap outside, on the back key and when another
 * page opens.
 */
export function TooltipBubble({
  anchor,
  placement = 'top',
  onClose,
  style,
  children,
}: TooltipBubbleProps) {
  const layer = useRef<HostInstance>(null);
  const window = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const [anchorRect, setAnchorRect] = useState<LayoutRectangle>();
  const [size, setSize] = useState({ width: 0, height: 0 });
  // A browser announces the bubble only if its live region already exists, so the bubble is added
  // later than the region.
  const isShown = Platform.OS !== 'web' || anchorRect !== undefined;
  const isPlaced = anchorRect !== undefined && size.width > 0;
  const { left, top, side, arrowCenter } = resolveTooltipPosition(
    anchorRect ?? { x: 0, y: 0, width: 0, height: 0 },
    size,
    window,
    insets,
    placement,
  );

  useBackKey(true, onClose);
  useRegisterOverlayCovering(OverlayCoveringId.Bubble, true, { onLeaveForRoute: onClose });

  const measureAnchor = () => {
    // The layer doesn't always start at the corner of the window.
    layer.current?.measureInWindow((layerX, layerY) => {
      anchor.current?.measureInWindow((x, y, width, height) =>
        setAnchorRect({ x: x - layerX, y: y - layerY, width, height }),
      );
    });
  };

  return (
    <Portal>
      <View ref={layer} collapsable={false} onLayout={measureAnchor} style={styles.layer}>
        <OutsideTapArea label="关闭提示" onPress={onClose} />
        <View accessibilityLiveRegion="polite" collapsable={false} style={styles.region}>
          {isShown && (
            <Animated.View
              onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}
              style={[
                styles.place,
                { transitionProperty: 'opacity', transitionDuration: 120 },
                {
                  opacity: isPlaced ? 1 : 0,
                  transform: [{ translateX: left }, { translateY: top }],
                },
              ]}
            >
              <View
                style={[
                  styles.arrow,
                  { left: arrowCenter - TOOLTIP_ARROW_SIZE / 2 },
                  side === 'top' ? styles.arrowBelow : styles.arrowAbove,
                ]}
              />
              <View style={[styles.bubble, style]}>{children}</View>
            </Animated.View>
          )}
        </View>
      </View>
    </Portal>
  );
}

const styles = StyleSheet.create({
  layer: StyleSheet.absoluteFill,
  region: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  place: { position: 'absolute', left: 0, top: 0 },
  bubble: {
    maxWidth: 260,
    paddingHorizontal: 10,
    paddingVertical: 8,
    borderRadius: 10,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: tooltipColors.border,
    backgroundColor: tooltipColors.background,
    boxShadow: '0 4px 16px rgba(0, 0, 0, 0.28)',
  },
  arrow: {
    position: 'absolute',
    width: TOOLTIP_ARROW_SIZE,
    height: TOOLTIP_ARROW_SIZE,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: tooltipColors.border,
    backgroundColor: tooltipColors.background,
    transform: [{ rotate: '45deg' }],
  },
  arrowBelow: { bottom: -TOOLTIP_ARROW_SIZE / 2 + 1 },
  arrowAbove: { top: -TOOLTIP_ARROW_SIZE / 2 + 1 },
});
