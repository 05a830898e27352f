import { hideAsync } from 'expo-splash-screen';
import { useEffect } from 'react';
import { UserAuthService } from './UserAuthService';
import { useGlobalAuthStore } from './useGlobalAuthStore';

type AuthBootstrapPhase = 'loading' | 'ready' | 'error';

/** Restores the session at start-up, and returns whether the app is loading, ready or failed. */
export function useAuthBootstrapGate() {
  const isLoading = useGlobalAuthStore((state) => state.isLoading);
  const error = useGlobalAuthStore((state) => state.bootError);

  useEffect(() => {
    // Android can replace the app's window while the process keeps running. Another check would then
    // close the page that has just opened.
    if (!useGlobalAuthStore.getState().isInitialized) void UserAuthService.bootstrap();
  }, []);

  useEffect(() => {
    if (!isLoading) void hideAsync();
  }, [isLoading]);

  let phase: AuthBootstrapPhase = error === null ? 'ready' : 'error';
  if (isLoading) phase = 'loading';
  return {
    phase,
    error,
    retry: UserAuthService.bootstrap,
    enterLogin: UserAuthService.continueWithoutSession,
  };
}
