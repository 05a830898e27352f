import type { Href } from 'expo-router';
import { useEffect } from 'react';
import { Linking } from 'react-native';
import { parseNotificationLink } from '@/shared/config/deep-links';
import { openLinkedPage } from '@/ui/navigation/openLinkedPage';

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
    if (link) await openLinkedPage({ pathname: link.pagePath, params: link.params } as Href);
  } catch (error) {
    console.error('Failed to handle notification deep link:', error);
  }
}
