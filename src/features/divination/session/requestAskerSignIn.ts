import { LoginGate, LoginGateEntry } from '@/platform/session/LoginGate';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { useDivinationStore } from './useDivinationStore';

/**
 * Opens the sign-in if the user was signed out during the divination, and calls `onSuccess`
 * afterwards. Only this user may save or delete the divination. Returns false if no sign-in is
 * needed, for example for a guest's divination.
 */
export function requestAskerSignIn(onSuccess: () => unknown): boolean {
  const askerId = useDivinationStore.getState().currentSession?.askerId;
  if (askerId === undefined || useGlobalAuthStore.getState().isAuthenticated) return false;
  LoginGate.ensure({ entry: LoginGateEntry.Action, onSuccess });
  return true;
}
