type Extent = { top: number; height: number };

/** How far a view must scroll, in window coordinates, for a field to lie between its top and the keyboard. */
export function resolveVisibilityScroll({
  input,
  view,
  windowHeight,
  keyboardHeight,
  additionalOffset,
}: {
  input: Extent;
  view: Extent;
  windowHeight: number;
  keyboardHeight: number;
  additionalOffset: number;
}): number {
  const visibleBottom = Math.min(
    view.top + view.height,
    windowHeight - keyboardHeight - additionalOffset,
  );
  const inputBottom = input.top + input.height;
  if (inputBottom > visibleBottom) return inputBottom - visibleBottom;
  return Math.min(0, input.top - view.top);
}
