/** What a browser makes of a touch once it has ended, for whatever lies there by then. */
const AFTER_TOUCH = ['mousedown', 'mouseup', 'click'] as const;

let isFingerDown = false;
let isIgnoring = false;

function noteFinger(event: PointerEvent): void {
  isFingerDown = event.type === 'pointerdown';
  if (isFingerDown) isIgnoring = false;
}

function dropIgnored(event: MouseEvent): void {
  // A click without a count comes from the keyboard or a screen reader.
  if (!isIgnoring || event.detail === 0) return;
  event.preventDefault();
  event.stopImmediatePropagation();
}

if (typeof window !== 'undefined') {
  for (const type of ['pointerdown', 'pointerup', 'pointercancel'] as const) {
    window.addEventListener(type, noteFinger, true);
  }
  for (const type of AFTER_TOUCH) window.addEventListener(type, dropIgnored, true);
}

/** For a layer that opens under a long press: the finger that lifts then must not press it. */
export function ignoreLiftedFinger(): void {
  isIgnoring = isFingerDown;
}
