import { usePathname } from 'expo-router';
import { useEffect, useRef } from 'react';
import { useNewest } from '@/ui/hooks/useNewest';

/**
 * For work that ends in an overlay. `notePage()` gives a question to ask afterwards: is the user
 * still where the work began? It goes by the address, since a sheet belongs to no page.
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
