import { type FocusEvent, useEffect, useRef } from 'react';

/** Returns props for a page's view that restore its keyboard focus when the page is shown again. */
export function useKeptFocus(isInFront: boolean): object {
  const place = useRef<HTMLElement>(null);
  useEffect(() => {
    if (!isInFront || document.activeElement !== document.body) return;
    // Focusing a text field would open a phone's keyboard.
    if (!place.current?.matches('input, textarea')) place.current?.focus({ preventScroll: true });
  }, [isInFront]);
  return {
    onFocus: ({ target }: FocusEvent<HTMLElement>) => {
      place.current = target;
    },
  };
}
