import { AccessibilityInfo, type HostInstance, TextInput } from 'react-native';
import { getPressed } from './notePress';

/** By then a layer has come to rest or gone; a screen reader enters only what is in sight. */
const ARRIVAL_MS = 400;

let timer: ReturnType<typeof setTimeout>;
let wayBack: HostInstance | undefined;

/** React Native doesn't tell, and nothing else shuts views off that lie beside a layer. */
export const isShut = (_view: HostInstance): boolean => false;

export function setShut(view: HostInstance, isOff: boolean): void {
  view.setNativeProps({ importantForAccessibility: isOff ? 'no-hide-descendants' : 'auto' });
}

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
