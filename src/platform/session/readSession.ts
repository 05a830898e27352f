import { AppStorage } from '@/platform/storage/AppStorage';
import { STORAGE_KEYS } from '@/platform/storage/storageKeys';
import type { AuthData } from '@/shared/account/session';
import { useGlobalAuthStore } from './useGlobalAuthStore';

/** Returns the current session, or the stored one until the start-up is complete. */
export async function readSession(): Promise<AuthData | null> {
  const { authData, isInitialized } = useGlobalAuthStore.getState();
  if (authData?.token || isInitialized) return authData?.token ? authData : null;
  try {
    const stored = await AppStorage.getJson<AuthData>(STORAGE_KEYS.AUTH_DATA);
    return stored?.token ? stored : null;
  } catch (error) {
    console.error('[readSession] 解析失败:', error);
    return null;
  }
}
