import { useEffect } from 'react';
import { onForegroundChange } from '@/platform/device/foreground';
import { apiClient } from '@/platform/server/apiClient';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';

const RECORD_INTERVAL_MS = 3_600_000;

let lastRecordAt = 0;

async function apiAgentFeaturesRecordActive(): Promise<void> {
  await apiClient.post('/agent-features/recordActive', {});
}

async function recordActive() {
  if (Date.now() - lastRecordAt < RECORD_INTERVAL_MS) return;
  lastRecordAt = Date.now();
  try {
    await apiAgentFeaturesRecordActive();
  } catch (error) {
    console.warn('[useRecordUserActive]', error);
  }
}

/** Reports an active user to the server at most once an hour. Characters' accounts are skipped. */
export function useRecordUserActive(): void {
  const userId = useGlobalAuthStore(({ isLoading, isAuthenticated, authData }) => {
    const user = authData?.user;
    return !isLoading && isAuthenticated && Number(user?.is_agent) !== 1
      ? user?.user_id
      : undefined;
  });

  useEffect(() => {
    if (!userId) return;
    void recordActive();
    return onForegroundChange((isForeground) => {
      if (isForeground) void recordActive();
    });
  }, [userId]);
}
