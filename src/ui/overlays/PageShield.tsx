import { useState } from 'react';
import type { ViewProps } from 'react-native';
import { Portal } from 'react-native-paper';
import { DoubleTapShield } from './DoubleTapShield';

/** The second tap of a double tap is closer to the first one than this. */
const REACH = 60;

let lastTouch = { pageX: 0, pageY: 0 };

/** Records where the user touches the screen, without claiming the touch. */
export const recordTouch: NonNullable<ViewProps['onStartShouldSetResponderCapture']> = ({
  nativeEvent: { pageX, pageY },
}) => {
  lastTouch = { pageX, pageY };
  return false;
};

/**
 * Covers the place that the user touched before a page opened or its content moved, so that a double
 * tap doesn't hit what is there now. The user can scroll the rest of the page at once.
 */
export function PageShield() {
  const [{ pageX, pageY }] = useState(lastTouch);
  const size = 2 * REACH;
  // In a portal, because a page can start below the status bar, but touches are measured from the
  // window's edge.
  return (
    <Portal>
      <DoubleTapShield
        style={{ left: pageX - REACH, top: pageY - REACH, width: size, height: size }}
      />
    </Portal>
  );
}
