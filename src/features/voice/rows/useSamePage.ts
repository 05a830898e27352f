import { usePathname } from 'expo-router';
import { useEffect, useRef } from 'react';
import { useNewest } from '@/ui/hooks/useNewest';

/**
 * For work that ends in an overlay. `notePage()` returns a function that later reports whether the
 * user is still on the same page. It compares addresses, because a sheet doesn't belong to a page.
 */
export function useSamePage(): () => () => boolean {
  const pathname = useNewest(usePathname());
  const isGone = useRef(false);
  useEffect(() => {
    isGone.current = false;
    return () => {
      isGone.current = true;
    };
  }, []);
  return () => {
    const start = pathname.current;
    return () => !isGone.current && pathname.current === start;
  };
}
