import { type Href, router } from 'expo-router';
import { useEffect } from 'react';
import { Linking } from 'react-native';
import { parseNotificationLink } from '@/shared/config/deep-links';
import { refreshFocusedPage } from '@/ui/hooks/useReturn';
import { ONE_PAGE_PER_TARGET } from '@/ui/navigation/onePagePerTarget';
import { waitForRouteStack } from '@/ui/navigation/routeStack';
import { closeOverlaysAbovePages } from '@/ui/overlays/closeOverlaysAbovePages';

/** Opens the page of a notification link, even if the link has launched the app. */
export function useNotificationDeepLink(): void {
  useEffect(() => {
    void openNotificationLink(Linking.getInitialURL());
    const subscription = Linking.addEventListener(
      'url',
      ({ url }) => void openNotificationLink(url),
    );
    return () => subscription.remove();
  }, []);
}

type LinkAddress = string | null | undefined;

async function openNotificationLink(url: LinkAddress | Promise<LinkAddress>): Promise<void> {
  try {
    const link = parseNotificationLink((await url) ?? '');
    if (!link) return;
    await waitForRouteStack();
    refreshFocusedPage();
    closeOverlaysAbovePages();
    const { pagePath, params } = link;
    router.push({ pathname: pagePath, params } as Href, ONE_PAGE_PER_TARGET);
  } catch (error) {
    console.error('Failed to handle notification deep link:', error);
  }
}
