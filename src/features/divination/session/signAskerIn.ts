import { LoginGate, LoginGateEntry } from '@/platform/session/LoginGate';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { useDivinationStore } from './useDivinationStore';

/**
 * Only its asker may save or delete a divination: once their session has run out, they sign in and go
 * on. False when that is not what is missing; a guest's divination needs nobody.
 */
export function signAskerIn(goOn: () => unknown): boolean {
  const askerId = useDivinationStore.getState().currentSession?.askerId;
  if (askerId === undefined || useGlobalAuthStore.getState().isAuthenticated) return false;
  LoginGate.ensure({ entry: LoginGateEntry.Action, onSuccess: goOn });
  return true;
}
