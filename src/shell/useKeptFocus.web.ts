import { type FocusEvent, useEffect, useRef } from 'react';

/** For a page: leads whoever walks by keyboard back to where they have left it. */
export function useKeptFocus(isInFront: boolean): object {
  const place = useRef<HTMLElement>(null);
  useEffect(() => {
    // A field would open a phone's keyboard.
    if (!isInFront || document.activeElement !== document.body) return;
    if (!place.current?.matches('input, textarea')) place.current?.focus({ preventScroll: true });
  }, [isInFront]);
  return {
    onFocus: ({ target }: FocusEvent<HTMLElement>) => {
      place.current = target;
    },
  };
}
