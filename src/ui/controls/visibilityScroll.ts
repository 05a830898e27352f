type Extent = { top: number; height: number };

/**
 * Returns how far to scroll so that a field is between the top of the view and the keyboard. All
 * positions are in window coordinates.
 */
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
