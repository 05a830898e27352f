import { useEffect } from 'react';
import { onForegroundChange } from '@/platform/device/foreground';
import { AppStorage } from '@/platform/storage/AppStorage';
import { STORAGE_KEYS } from '@/platform/storage/storageKeys';
import { AnalyticsEventName } from '@/shared/analytics/events';
import { renewSession } from './ids';
import { track, trackReport } from './track';

const SESSION_TIMEOUT_MS = 1_800_000;

export function useAppLifecycleTracker(): void {
  useEffect(() => {
    reportStart();
    let leftAt: number | null = null;
    return onForegroundChange((isForeground) => {
      if (!isForeground) {
        leftAt = Date.now();
        track.flush();
        return;
      }
      if (leftAt === null) return; // the app's first opening is already reported
      if (Date.now() - leftAt >= SESSION_TIMEOUT_MS) {
        renewSession();
        trackReport({ event: AnalyticsEventName.SessionStart });
      }
      trackReport({ event: AnalyticsEventName.AppOpen });
    });
  }, []);
}

async function reportStart(): Promise<void> {
  try {
    if (!(await AppStorage.getItem(STORAGE_KEYS.ANALYTICS_FIRST_OPEN))) {
      trackReport({ event: AnalyticsEventName.AppFirstOpen });
      await AppStorage.setItem(STORAGE_KEYS.ANALYTICS_FIRST_OPEN, '1');
    }
  } catch (error) {
    console.warn('[analytics] The first open cannot be remembered', error);
  }
  trackReport({ event: AnalyticsEventName.AppOpen });
  trackReport({ event: AnalyticsEventName.SessionStart });
}
