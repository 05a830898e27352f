import { type FocusEvent, useEffect, useRef } from 'react';

/** Moves the keyboard focus back to its last element when the page is shown again. */
export function useKeptFocus(isInFront: boolean): object {
  const place = useRef<HTMLElement>(null);
  useEffect(() => {
    // Focusing a text field would open a phone's keyboard.
    if (!isInFront || document.activeElement !== document.body) return;
    if (!place.current?.matches('input, textarea')) place.current?.focus({ preventScroll: true });
  }, [isInFront]);
  return {
    onFocus: ({ target }: FocusEvent<HTMLElement>) => {
      place.current = target;
    },
  };
}
