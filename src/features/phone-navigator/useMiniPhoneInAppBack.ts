import { router, usePathname } from 'expo-router';
import { useCallback } from 'react';
import { useNewest } from '@/ui/hooks/useNewest';
import { useIsMiniPhoneInApp } from './MiniPhoneInAppScope';
import { MiniPhoneNavigator } from './MiniPhoneNavigator';
import { useMiniPhoneSkitUserId } from './MiniPhoneSkitScope';

/**
 * Returns the handler of a back button. On the first screen of a mini phone app, the handler leaves
 * that app.
 */
export function useMiniPhoneInAppBack(): () => void {
  const place = {
    isInApp: useIsMiniPhoneInApp(),
    pathname: usePathname(),
    skitUserId: useMiniPhoneSkitUserId(),
  };
  const newest = useNewest(place);
  return useCallback(() => {
    const { isInApp, pathname, skitUserId } = newest.current;
    const canGoBack = router.canGoBack();
    if (isInApp && (isMiniPhoneAppRootPath(pathname) || !canGoBack)) {
      MiniPhoneNavigator.exitToHome({ skitUserId });
    } else if (canGoBack) {
      router.back();
    }
  }, []);
}

export function isMiniPhoneAppRootPath(pathname: string): boolean {
  return /\/mini-phone\/apps\/[^/]+\/?$/.test(pathname);
}
