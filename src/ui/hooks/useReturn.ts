import { useEffect, useRef } from 'react';
import { createEventChannel, useEventChannel } from './eventChannel';
import { useFocusedForeground } from './useFocusedForeground';
import { useNewest } from './useNewest';

const refreshRequests = createEventChannel<void>();

/**
 * Reloads the page in front, as if the user had returned to it. Needed when a tapped notification
 * leads to the page that is already open, because the page then gets no focus event.
 */
export const refreshFocusedPage = () => refreshRequests.emit();

/**
 * Calls `onReturn` whenever the user returns to the page, whether from another page, tab or app.
 */
export function useReturn(onReturn: () => unknown): void {
  const isInFront = useFocusedForeground();
  const wasInFront = useRef(isInFront);
  const newest = useNewest(onReturn);
  useEffect(() => {
    if (isInFront && !wasInFront.current) newest.current();
    wasInFront.current = isInFront;
    return () => {
      wasInFront.current = false; // hiding a tab runs this cleanup, but not the effect
    };
  }, [isInFront]);
  useEventChannel(refreshRequests, () => {
    if (isInFront) newest.current();
  });
}
