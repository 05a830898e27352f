import { ignoreTouchEnd } from '@/ui/overlays/ignoreTouchEnd';

/** How far the mouse must move before a press becomes a drag. */
const DRAG_START_PX = 8;

let drag: { row: Element; startX: number; startOffset: number } | undefined;

// Lets the mouse drag rows that scroll sideways, because most mice have no wheel for that.
window.addEventListener('pointerdown', ({ pointerType, button, target, clientX }) => {
  const row = pointerType === 'mouse' && button === 0 ? findRow(target) : undefined;
  drag = row && { row, startX: clientX, startOffset: row.scrollLeft };
});
window.addEventListener('pointermove', ({ buttons, clientX }) => {
  if (buttons === 0) drag = undefined;
  if (!drag) return;
  const { row, startX, startOffset } = drag;
  const distance = startX - clientX;
  if (row.scrollLeft === startOffset && Math.abs(distance) < DRAG_START_PX) return;
  row.scrollLeft = startOffset + distance;
  // A scroll event releases a pressed button. The browser sends none if the row can't move further.
  row.dispatchEvent(new Event('scroll'));
  ignoreTouchEnd();
});
// Otherwise, the browser would drag a picture out of the row.
window.addEventListener('dragstart', (event) => drag && event.preventDefault());

function findRow(target: EventTarget | null): Element | undefined {
  let element = target instanceof Element ? target : null;
  while (element && !(element.scrollWidth > element.clientWidth && canScrollSideways(element))) {
    element = element.parentElement;
  }
  return element ?? undefined;
}

const canScrollSideways = (element: Element) =>
  ['auto', 'scroll'].includes(getComputedStyle(element).overflowX);
