import type { HostInstance, ViewProps } from 'react-native';

let pressedView: HostInstance | undefined;

/**
 * Records the view that a screen reader activates. Used as `onClickCapture`, because Android's
 * screen reader sends clicks instead of touches.
 */
export const recordPressedView: NonNullable<ViewProps['onClickCapture']> = ({ target }) => {
  pressedView = target as unknown as HostInstance;
};

/** Returns the view that the screen reader last activated. */
export const getPressedView = (): HostInstance | undefined => pressedView;
