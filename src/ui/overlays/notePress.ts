import type { HostInstance, ViewProps } from 'react-native';

let pressed: HostInstance | undefined;

/** For `onClickCapture`: Android's screen reader presses by clicks, which touches are not. */
export const notePress: NonNullable<ViewProps['onClickCapture']> = ({ target }) => {
  pressed = target as unknown as HostInstance;
};

/** Where the screen reader was when it last pressed something. */
export const getPressed = (): HostInstance | undefined => pressed;
