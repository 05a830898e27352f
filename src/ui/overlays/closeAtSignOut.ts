import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { registerUserScopedReset } from '@/platform/session/userScopedStores';

/** For a store of overlays: the next user must not find what is open. A guest's stays on signing in. */
export function closeAtSignOut(close: () => void): void {
  registerUserScopedReset(() => {
    if (useGlobalAuthStore.getState().isAuthenticated) close();
  });
}
