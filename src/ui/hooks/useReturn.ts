import { useEffect, useRef } from 'react';
import { createNews, useNews } from '@/ui/list/news';
import { useFocusedForeground } from './useFocusedForeground';
import { useNewest } from './useNewest';

const notices = createNews<void>();

/** For a tapped notice: it may lead to the page that is in front already, which gets no focus anew. */
export const renewPageInFront = () => notices.tell();

/** Runs whenever the user comes back to the page, from another page or tab or from outside the app. */
export function useReturn(onReturn: () => unknown): void {
  const isInFront = useFocusedForeground();
  const wasInFront = useRef(isInFront);
  const newest = useNewest(onReturn);
  useEffect(() => {
    if (isInFront && !wasInFront.current) newest.current();
    wasInFront.current = isInFront;
    return () => {
      wasInFront.current = false; // all that a hidden tab gets to know
    };
  }, [isInFront]);
  useNews(notices, () => {
    if (isInFront) newest.current();
  });
}
