import { usePathname } from 'expo-router';
import { useEffect, useRef } from 'react';
import { useNewest } from '@/ui/hooks/useNewest';

/**
 * Returns a function that remembers the current page and returns a check whether the user is still
 * there. Compares addresses, because a sheet is rendered outside the pages.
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
