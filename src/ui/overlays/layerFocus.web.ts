import type { HostInstance } from 'react-native';

/**
 * The element that last lost the focus. Needed if a field in a new layer takes the focus before
 * `findFocusOrigin` runs.
 */
let lastBlurred: EventTarget | null = null;

if (typeof window !== 'undefined') {
  window.addEventListener('focusout', ({ target }) => {
    lastBlurred = target;
  });
}

export const shouldSkip = (element: HostInstance): boolean =>
  asElement(element).hasAttribute('inert');

export function setContentDisabled(element: HostInstance, isDisabled: boolean): void {
  asElement(element).toggleAttribute('inert', isDisabled);
}

export function findFocusOrigin(layer: HostInstance): HostInstance | undefined {
  const { activeElement, body } = document;
  const origin = asElement(layer).contains(activeElement) ? lastBlurred : activeElement;
  return origin instanceof HTMLElement && origin !== body
    ? (origin as unknown as HostInstance)
    : undefined;
}

export function enterLayer(instance: HostInstance): void {
  const layer = asElement(instance);
  const target = layer.querySelector<HTMLElement>('[role="dialog"], [role="menu"]') ?? layer;
  // A screen reader announces the layer by its name, usually the title.
  const title = target.querySelector('[role="heading"]')?.textContent;
  if (title && !target.hasAttribute('aria-label')) target.setAttribute('aria-label', title);
  if (layer.contains(document.activeElement)) return;
  target.tabIndex = -1;
  target.style.outline = 'none';
  target.focus({ preventScroll: true });
}

export function leaveLayer(layer: HostInstance, focusOrigins: HostInstance[]): void {
  const { activeElement, body } = document;
  const isFocusLost = activeElement === body || asElement(layer).contains(activeElement);
  if (!isFocusLost) return;
  // Skips elements in closing layers, which are hidden from screen readers. Elements below another
  // open layer are inert, so `focus` has no effect on them.
  const origin = focusOrigins
    .map(asElement)
    .findLast((element) => element.isConnected && !element.closest('[aria-hidden="true"]'));
  origin?.focus({ preventScroll: true });
}

const asElement = (instance: HostInstance) => instance as unknown as HTMLElement;
