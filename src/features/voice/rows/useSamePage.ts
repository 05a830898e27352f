import { usePathname } from 'expo-router';
import { useEffect, useRef } from 'react';
import { useNewest } from '@/ui/hooks/useNewest';

/**
 * Returns a function to call when a task starts. That function returns another one, which reports
 * later whether the user is still on the same page. Pages are compared by address, because a sheet
 * doesn't belong to a page.
 */
export function useSamePage(): () => () => boolean {
  const pathname = useNewest(usePathname());
  const isUnmounted = useRef(false);
  useEffect(() => {
    isUnmounted.current = false;
    return () => {
      isUnmounted.current = true;
    };
  }, []);
  return () => {
    const start = pathname.current;
    return () => !isUnmounted.current && pathname.current === start;
  };
}
