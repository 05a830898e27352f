import { usePathname } from 'expo-router';
import { useEffect, useRef } from 'react';
import { useNewest } from '@/ui/hooks/useNewest';

/**
 * For work that ends with a message or a dialog. Call the returned function when the work starts.
 * It returns another function, which reports at the end whether the user is still on the same page.
 * Pages are compared by address, because a sheet doesn't belong to a page.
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
