import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { registerUserScopedReset } from '@/platform/session/userScopedStores';

/**
 * Registers a function that closes an overlay at sign-out, so that the next user doesn't see it. A
 * guest's overlays stay open when the guest signs in.
 */
export function closeAtSignOut(close: () => void): void {
  registerUserScopedReset(() => {
    if (useGlobalAuthStore.getState().isAuthenticated) close();
  });
}
