import { AccessibilityInfo, type HostInstance, TextInput, type ViewProps } from 'react-native';
import { getPressed } from './notePress';

/** By then a layer has come to rest or gone; a screen reader enters only what is in sight. */
const ARRIVAL_MS = 400;

let timer: ReturnType<typeof setTimeout>;
let wayBack: HostInstance | undefined;

/** What the app itself hides may be hidden once more: it gets its own setting back. */
export const isShut = (_view: HostInstance): boolean => false;

export function setShut(view: HostInstance, isOff: boolean): void {
  const importantForAccessibility = isOff
    ? 'no-hide-descendants'
    : (getOwnProps(view)?.importantForAccessibility ?? 'auto');
  view.setNativeProps({ importantForAccessibility });
}

type Internals = {
  __internalInstanceHandle?: { stateNode?: { canonical?: { currentProps?: ViewProps } } };
};

/** What React has set, which `setNativeProps` covers up. There is no public way to it. */
const getOwnProps = (view: HostInstance & Internals): ViewProps | undefined =>
  view.__internalInstanceHandle?.stateNode?.canonical?.currentProps;

export const findPlace = (_layer: HostInstance): HostInstance | undefined => getPressed();

export function enterLayer(layer: HostInstance): void {
  // A layer that comes to the front again is entered where it was left.
  if (wayBack && layer.contains(wayBack)) return;
  wayBack = undefined;
  clearTimeout(timer);
  timer = setTimeout(() => {
    const field = TextInput.State.currentlyFocusedInput();
    // As for a new window: the reader tells what it is and begins with what comes first in it.
    if (!field || !layer.contains(field)) send(layer, 'windowStateChange');
  }, ARRIVAL_MS);
}

export function leaveLayer(layer: HostInstance, places: HostInstance[]): void {
  clearTimeout(timer);
  wayBack = places.findLast((place) => place.isConnected && !layer.contains(place));
  timer = setTimeout(() => {
    const place = places.findLast(({ isConnected }) => isConnected);
    wayBack = undefined;
    if (place) send(place, 'focus');
  }, ARRIVAL_MS);
}

function send(view: HostInstance, event: 'focus' | 'windowStateChange') {
  if (view.isConnected) AccessibilityInfo.sendAccessibilityEvent(view, event);
}
