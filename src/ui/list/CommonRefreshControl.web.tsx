import { useRef, useState } from 'react';
import { type GestureResponderEvent, StyleSheet, View, type ViewProps } from 'react-native';
import { ActivityIndicatorExt } from '@/ui/controls/ActivityIndicatorExt';
import { useHold } from '@/ui/controls/holdPress';
import { useTheme } from '@/ui/theme/useTheme';
import { useRefreshing } from './useRefreshing';

export type CommonRefreshControlProps = ViewProps & { onRefresh: () => unknown };

const DISC_SIZE = 40;
/** How many pixels the disc must move down before a release starts a refresh. */
const REFRESH_AT = 64;

/** In a browser, scroll views have no pull-to-refresh. A disc follows the finger instead. */
export function CommonRefreshControl({ onRefresh, style, children }: CommonRefreshControlProps) {
  const { colors } = useTheme();
  const [refreshing, refresh] = useRefreshing(onRefresh);
  const [pullOffset, setPullOffset] = useState(0);
  const startY = useRef<number | null>(null);

  const startPull = (event: GestureResponderEvent) => {
    startY.current = isScrolledToTop(event) ? (event.nativeEvent.touches[0]?.pageY ?? null) : null;
  };
  const follow = ({ nativeEvent }: GestureResponderEvent) => {
    const y = nativeEvent.touches[0]?.pageY;
    // While the user holds a button, a slight movement of the finger would count as a pull.
    if (startY.current === null || y === undefined || useHold.getState().isHolding) return;
    setPullOffset(Math.min(Math.max(0, (y - startY.current) / 2), REFRESH_AT * 1.25));
  };
  const release = () => {
    if (pullOffset >= REFRESH_AT && !refreshing) void refresh();
    setPullOffset(0);
  };

  const discBottom = refreshing ? REFRESH_AT : pullOffset;
  return (
    <View
      style={[style, styles.frame]}
      onTouchStart={startPull}
      onTouchMove={follow}
      onTouchEnd={release}
      onTouchCancel={release}
    >
      {children}
      {discBottom > 0 && (
        <View
          style={[
            styles.disc,
            {
              backgroundColor: colors.surfaceElevated,
              transform: [{ translateY: discBottom - DISC_SIZE }],
            },
          ]}
        >
          <ActivityIndicatorExt animating={refreshing} hidesWhenStopped={false} />
        </View>
      )}
    </View>
  );
}

function isScrolledToTop({ target, currentTarget }: GestureResponderEvent): boolean {
  const frame = currentTarget as unknown as Element;
  let element = target as unknown as Element | null;
  while (element && element !== frame) {
    if (element.scrollTop > 0) return false;
    element = element.parentElement;
  }
  return true;
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  disc: {
    position: 'absolute',
    top: 0,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    width: DISC_SIZE,
    height: DISC_SIZE,
    borderRadius: DISC_SIZE / 2,
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.18)',
    pointerEvents: 'none',
  },
});
