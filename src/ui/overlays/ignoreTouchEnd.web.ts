/** The events that a browser sends after a touch, to the element now at its position. */
const AFTER_TOUCH = ['mousedown', 'mouseup', 'click'] as const;

let isFingerDown = false;
let isIgnoring = false;

function trackPointer(event: PointerEvent): void {
  isFingerDown = event.type === 'pointerdown';
  if (isFingerDown) isIgnoring = false;
}

function cancelIgnored(event: MouseEvent): void {
  // A click with `detail` 0 comes from the keyboard or a screen reader.
  if (!isIgnoring || event.detail === 0) return;
  event.preventDefault();
  event.stopImmediatePropagation();
}

if (typeof window !== 'undefined') {
  for (const type of ['pointerdown', 'pointerup', 'pointercancel'] as const) {
    window.addEventListener(type, trackPointer, true);
  }
  for (const type of AFTER_TOUCH) window.addEventListener(type, cancelIgnored, true);
}

/** Ignores the end of the current touch, which could tap a layer that a long press opens. */
export function ignoreTouchEnd(): void {
  isIgnoring = isFingerDown;
}
