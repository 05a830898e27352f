import { useEffect } from 'react';
import { pushService } from '@/platform/device/pushService';
import type { PushTap } from '@/platform/push/PushService';
import { useNewest } from '@/ui/hooks/useNewest';

/** Opens the page of a tapped push, even if the tap has launched the app. */
export function usePushNotificationOpen(pathname: string): void {
  const newestPathname = useNewest(pathname);
  useEffect(() => {
    const open = (tap: PushTap) => void openTap(tap, () => newestPathname.current);
    let isWanted = true;
    let stopListening = () => {};
    const start = async () => {
      const taps = await pushService?.loadTaps();
      if (!taps || !isWanted) return;
      stopListening = taps.listen(open);
      const last = await taps.takeLast();
      if (last && isWanted) open(last);
    };
    start().catch(() => {}); // the build may lack the notification module
    return () => {
      isWanted = false;
      stopListening();
    };
  }, []);
}

/**
 * Imports `openPushNotification` on demand, because it includes the editors, which would delay the
 * first page.
 */
async function openTap(tap: PushTap, readPath: () => string): Promise<void> {
  const { openPushNotification } = await import('./openPushNotification');
  await openPushNotification(tap, readPath);
}
