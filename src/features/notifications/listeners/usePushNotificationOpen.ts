import { useEffect } from 'react';
import { pushService } from '@/platform/device/pushService';
import type { PushTap } from '@/platform/push/PushService';

/** Opens what a tapped notification is about, also when the tap has launched the app. */
export function usePushNotificationOpen(): void {
  useEffect(() => {
    let isWanted = true;
    let stopListening = () => {};
    const start = async () => {
      const taps = await pushService?.loadTaps();
      if (!taps || !isWanted) return;
      stopListening = taps.listen(open);
      const last = await taps.takeLast();
      if (last && isWanted) void open(last);
    };
    start().catch(() => {}); // a build without the notification module
    return () => {
      isWanted = false;
      stopListening();
    };
  }, []);
}

/** What a tap may open, down to the editors, is too much to load before the first page. */
async function open(tap: PushTap): Promise<void> {
  const { openPushNotification } = await import('./openPushNotification');
  await openPushNotification(tap);
}
