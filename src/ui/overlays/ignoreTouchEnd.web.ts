/**
 * The events that a browser sends after a touch. Their target is the element that is now at the
 * touched position.
 */
const EVENTS_AFTER_TOUCH = ['mousedown', 'mouseup', 'click'] as const;

let isPointerDown = false;
let isIgnoring = false;

function trackPointer(event: PointerEvent): void {
  isPointerDown = event.type === 'pointerdown';
  if (isPointerDown) isIgnoring = false;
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
  for (const type of EVENTS_AFTER_TOUCH) window.addEventListener(type, cancelIgnored, true);
}

/**
 * Ignores the end of the current touch. Otherwise, a layer opened by a long press could be tapped
 * when the finger is lifted.
 */
export function ignoreTouchEnd(): void {
  isIgnoring = isPointerDown;
}
