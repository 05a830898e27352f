import { useEffect, useRef } from 'react';
import { createEventChannel, useEventChannel } from '@/ui/list/eventChannel';
import { useFocusedForeground } from './useFocusedForeground';
import { useNewest } from './useNewest';

const notices = createEventChannel<void>();

/**
 * Reloads the page in front. A tapped notification may lead to this page, which then gets no focus
 * event.
 */
export const refreshFocusedPage = () => notices.emit();

/** Runs whenever the user returns to the page, whether from another page, tab or app. */
export function useReturn(onReturn: () => unknown): void {
  const isInFront = useFocusedForeground();
  const wasInFront = useRef(isInFront);
  const newest = useNewest(onReturn);
  useEffect(() => {
    if (isInFront && !wasInFront.current) newest.current();
    wasInFront.current = isInFront;
    return () => {
      wasInFront.current = false; // a hidden tab only runs this cleanup
    };
  }, [isInFront]);
  useEventChannel(notices, () => {
    if (isInFront) newest.current();
  });
}
