import { create } from 'zustand';
import type { AuthData, CurrentUser, UserId } from '@/shared/account/session';

type GlobalAuthState = {
  isAuthenticated: boolean;
  authData: AuthData | null;
  /** True once it is known whether the app runs with a session or as a guest. */
  isInitialized: boolean;
  isLoading: boolean;
  bootError: string | null;
  setAuth: (authData: AuthData | null) => void;
  setInitialized: (isInitialized: boolean) => void;
  setLoading: (isLoading: boolean) => void;
  setBootError: (bootError: string | null) => void;
};

/** Only `UserAuthService` writes to this store. */
export const useGlobalAuthStore = create<GlobalAuthState>()((set) => ({
  isAuthenticated: false,
  authData: null,
  isInitialized: false,
  isLoading: true,
  bootError: null,
  setAuth: (authData) => set({ authData, isAuthenticated: Boolean(authData?.token) }),
  setInitialized: (isInitialized) => set({ isInitialized }),
  setLoading: (isLoading) => set({ isLoading }),
  setBootError: (bootError) => set({ bootError }),
}));

export function useCurrentUser(): CurrentUser | undefined {
  return useGlobalAuthStore((state) => state.authData?.user);
}

/**
 * Whether this is the current user. Undefined stands for a guest. Call this before applying a
 * response that belongs to one user.
 */
export function isSignedInUser(userId: UserId | undefined): boolean {
  return String(useGlobalAuthStore.getState().authData?.user.user_id) === String(userId);
}
