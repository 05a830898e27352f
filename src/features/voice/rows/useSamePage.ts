import { usePathname } from 'expo-router';
import { useIsMounted } from '@/ui/hooks/useIsMounted';
import { useNewest } from '@/ui/hooks/useNewest';

/**
 * Returns a function that remembers the current page and returns a check whether the user is still
 * there. Compares addresses, because a sheet is rendered outside the pages.
 */
export function useSamePage(): () => () => boolean {
  const pathname = useNewest(usePathname());
  const isMounted = useIsMounted();
  return () => {
    const start = pathname.current;
    return () => isMounted() && pathname.current === start;
  };
}
