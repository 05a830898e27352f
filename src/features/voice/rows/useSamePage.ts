import { usePathname } from 'expo-router';
import { useEffect, useRef } from 'react';
import { useNewest } from '@/ui/hooks/useNewest';

/**
 * For work that ends in an overlay. `capturePage()` returns a function that later reports whether
 * the user is still on the same page. It compares addresses, because a sheet doesn't belong to a
 * page.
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
