import { useEffect, useRef } from 'react';
import { createNews, useNews } from '@/ui/list/news';
import { useFocusedForeground } from './useFocusedForeground';
import { useNewest } from './useNewest';

const notices = createNews<void>();

/**
 * Reloads the page in front. A tapped notification may lead to this page, which then gets no focus
 * event.
 */
export const renewPageInFront = () => notices.tell();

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
  useNews(notices, () => {
    if (isInFront) newest.current();
  });
}
