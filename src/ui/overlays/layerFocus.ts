import { AccessibilityInfo, type HostInstance, TextInput, type ViewProps } from 'react-native';
import { getPressedView } from './recordPressedView';

/** Longer than a layer's animation, because a screen reader only enters visible content. */
const FOCUS_DELAY_MS = 400;

let timer: ReturnType<typeof setTimeout>;
let returnTarget: HostInstance | undefined;

/**
 * Always false on phones. A view that is already disabled needn't be skipped, because
 * `setContentDisabled` restores the view's own setting afterwards.
 */
export const shouldSkip = (_view: HostInstance): boolean => false;

export function setContentDisabled(view: HostInstance, isDisabled: boolean): void {
  const importantForAccessibility = isDisabled
    ? 'no-hide-descendants'
    : (getOwnProps(view)?.importantForAccessibility ?? 'auto');
  view.setNativeProps({ importantForAccessibility });
}

type Internals = {
  __internalInstanceHandle?: { stateNode?: { canonical?: { currentProps?: ViewProps } } };
};

/**
 * Returns the props that a view got from React, without the changes made by `setNativeProps`. There
 * is no public API for this.
 */
const getOwnProps = (view: HostInstance & Internals): ViewProps | undefined =>
  view.__internalInstanceHandle?.stateNode?.canonical?.currentProps;

export const findFocusOrigin = (_layer: HostInstance): HostInstance | undefined => getPressedView();

export function enterLayer(layer: HostInstance): void {
  // `leaveLayer` is about to return the screen reader to its previous position in this layer.
  if (returnTarget && layer.contains(returnTarget)) return;
  returnTarget = undefined;
  clearTimeout(timer);
  timer = setTimeout(() => {
    const field = TextInput.State.currentlyFocusedInput();
    // Announces the layer like a new window, so that the screen reader starts at its beginning.
    if (!field || !layer.contains(field)) send(layer, 'windowStateChange');
  }, FOCUS_DELAY_MS);
}

export function leaveLayer(layer: HostInstance, focusOrigins: HostInstance[]): void {
  clearTimeout(timer);
  returnTarget = focusOrigins.findLast((origin) => origin.isConnected && !layer.contains(origin));
  timer = setTimeout(() => {
    const origin = focusOrigins.findLast(({ isConnected }) => isConnected);
    returnTarget = undefined;
    if (origin) send(origin, 'focus');
  }, FOCUS_DELAY_MS);
}

function send(view: HostInstance, event: 'focus' | 'windowStateChange') {
  if (view.isConnected) AccessibilityInfo.sendAccessibilityEvent(view, event);
}
