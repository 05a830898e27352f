import { useEffect } from 'react';
import { captureException } from '@/platform/crash/crashReporting';
import { onForegroundChange } from '@/platform/device/foreground';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { ensurePushTokenUploaded } from './ensurePushTokenUploaded';

/** Keeps the phone's push registration up to date while a user is signed in. */
export function usePushTokenRegistration(): void {
  const readyUserId = useGlobalAuthStore(({ isLoading, isAuthenticated, authData }) =>
    !isLoading && isAuthenticated ? authData?.user?.user_id : undefined,
  );
  useEffect(() => {
    if (readyUserId) register('登录态就绪上报');
  }, [readyUserId]);

  // While the app was in the background, the permission or the phone's token may have changed.
  useEffect(
    () => onForegroundChange((isForeground) => isForeground && register('App 回前台重试')),
    [],
  );
}

async function register(reason: string): Promise<void> {
  try {
    await ensurePushTokenUploaded();
  } catch (error) {
    console.error(`[usePushTokenRegistration] ${reason} 失败：`, error);
    captureException(error, { level: 'warning', tags: { module: 'push-token', reason } });
  }
}
