import { type Href, router } from 'expo-router';
import { setSentryUser } from '@/platform/crash/crashReporting';
import { hydrateApiUrlOverride } from '@/platform/env/apiEnvOverride';
import { ROUTE_CONFIG } from '@/platform/navigation/routeConfig';
import { clearPushTokenUploadCache } from '@/platform/push/pushTokenCache';
import { isSignedOutError } from '@/platform/server/ApiClientError';
import { onUnauthorized } from '@/platform/server/onUnauthorized';
import { AppStorage } from '@/platform/storage/AppStorage';
import { STORAGE_KEYS } from '@/platform/storage/storageKeys';
import { UserHabit } from '@/platform/user/habit/UserHabit';
import { UserAuthInfoFields } from '@/shared/account/profile';
import type { AuthData, CurrentUser, UserId } from '@/shared/account/session';
import { withTimeout } from '@/shared/util/timing';
import { AUTH_BOOTSTRAP_TIMEOUT_MS, apiUsersTryRenewToken } from './api';
import { LoginGate } from './LoginGate';
import { readSession } from './readSession';
import { isSignedInUser, useGlobalAuthStore } from './useGlobalAuthStore';
import { handleSignedInUser, runUserScopedResets } from './userScopedStores';

const AUTH_BOOTSTRAP_ERROR_HINT = '无法完成登录校验，请检查网络后重试';

/** The only place that changes the session. */
export class UserAuthService {
  private static bootstrapInflight: Promise<void> | null = null;

  /**
   * Renews the stored session at start-up. If it is missing or refused, the app starts as a guest.
   */
  static bootstrap(): Promise<void> {
    UserAuthService.bootstrapInflight ??= UserAuthService.renewStoredSession().finally(() => {
      UserAuthService.bootstrapInflight = null;
    });
    return UserAuthService.bootstrapInflight;
  }

  private static async renewStoredSession(): Promise<void> {
    const { setLoading, setBootError, setInitialized } = useGlobalAuthStore.getState();
    setLoading(true);
    setBootError(null);
    try {
      // Without this check, a session that the device can't read would count as missing and be
      // deleted.
      await AppStorage.getItem(STORAGE_KEYS.AUTH_DATA).catch((cause) => {
        throw new Error('登录状态读取失败，请重试', { cause });
      });
      await hydrateApiUrlOverride();
      const authData = await withTimeout(
        apiUsersTryRenewToken().catch(ignoreRefusal),
        AUTH_BOOTSTRAP_TIMEOUT_MS,
        '登录校验超时，请重试',
      );
      if (authData?.token) await UserAuthService.applySession(authData);
      // Another browser tab may have signed a user in since.
      else if (!useGlobalAuthStore.getState().authData) {
        await UserAuthService.logout({ shouldRedirect: false });
      }
      setInitialized(true);
    } catch (error) {
      setBootError((error instanceof Error && error.message) || AUTH_BOOTSTRAP_ERROR_HINT);
    } finally {
      setLoading(false);
    }
  }

  static async continueWithoutSession(): Promise<void> {
    await UserAuthService.logout({ shouldRedirect: false }).catch((error) =>
      console.warn('[UserAuthService] 设备上的登录态未清除:', error),
    );
    const { setLoading, setBootError, setInitialized } = useGlobalAuthStore.getState();
    setBootError(null);
    setInitialized(true);
    setLoading(false);
  }

  /** Applies the session from a sign-in or a renewal. */
  static async applySession(authData: AuthData): Promise<void> {
    const { user_id, user_habit } = authData.user;
    if (!user_habit) throw new Error('登录态缺少 user_habit，无法水合习惯');
    // Sets the habit without waiting for the storage, because the new session already applies.
    const stored = UserAuthService.apply(authData);
    UserHabit.hydrate({ userId: user_id, userHabit: user_habit });
    await stored;
  }

  static async apply(authData: AuthData): Promise<void> {
    prepareStoresFor(authData.user.user_id);
    await UserAuthService.persistAuth(authData);
  }

  static async persistAuth(authData: AuthData | null): Promise<void> {
    setSession(authData);
    if (authData) await storeSession(authData);
    else await AppStorage.removeItem(STORAGE_KEYS.AUTH_DATA);
  }

  /**
   * Takes over a change that another browser tab has made to the session. The session isn't stored
   * again, because that would notify the other tabs in turn.
   */
  static async followOtherTab(isRemoved: boolean): Promise<void> {
    const { authData } = useGlobalAuthStore.getState();
    if (isRemoved) {
      if (!authData) return;
      UserAuthService.resetUserScopedStores();
      setSession(null);
      return;
    }
    const stored = await AppStorage.getJson<AuthData>(STORAGE_KEYS.AUTH_DATA);
    if (!stored?.token) return;
    const { user_id, user_habit } = stored.user;
    const isAnotherUser = !isSignedInUser(user_id);
    prepareStoresFor(user_id);
    setSession(stored);
    if (isAnotherUser) UserHabit.hydrate({ userId: user_id, userHabit: user_habit });
    if (!authData && LoginGate.hasTicket()) LoginGate.complete();
  }

  static async logout({
    redirectTo = ROUTE_CONFIG.DEFAULT_UNAUTHENTICATED_URL,
    shouldRedirect = true,
  }: {
    redirectTo?: Href;
    shouldRedirect?: boolean;
  } = {}): Promise<void> {
    const userId = useGlobalAuthStore.getState().authData?.user.user_id;
    UserAuthService.resetUserScopedStores();
    if (shouldRedirect) await redirectForSignOut(redirectTo);

    // The remaining steps follow the redirect, because until then open pages could still store the
    // user's data.
    const pushTokenForgotten = forgetPushToken(userId);
    // Another user may have signed in during the redirect.
    if (isSignedInUser(userId)) {
      UserAuthService.resetUserScopedStores();
      await UserAuthService.persistAuth(null);
    }
    await pushTokenForgotten;
  }

  /** Renews the session, for example after the user's details have changed on the server. */
  static async refresh(): Promise<void> {
    const token = useGlobalAuthStore.getState().authData?.token;
    if (!token) return;
    const authData = await apiUsersTryRenewToken();
    const isCurrent = useGlobalAuthStore.getState().authData?.token === token;
    if (authData?.token && isCurrent) await UserAuthService.applySession(authData);
  }

  /** Updates the session with a newer record of the signed-in user. */
  static async syncFromUser(user: Partial<CurrentUser> | null | undefined): Promise<void> {
    const { authData } = useGlobalAuthStore.getState();
    if (!authData?.user || !user) return;
    const current = authData.user;
    if (user.user_id !== undefined && !isSignedInUser(user.user_id)) return;
    const changed = UserAuthInfoFields.filter(
      (field) => user[field] !== undefined && user[field] !== current[field],
    );
    if (changed.length === 0) return;
    const changes = Object.fromEntries(changed.map((field) => [field, user[field]]));
    await UserAuthService.apply({ ...authData, user: { ...current, ...changes } });
  }

  static async getToken(): Promise<string | null> {
    return (await readSession())?.token ?? null;
  }

  static resetUserScopedStores(): void {
    runUserScopedResets();
    UserHabit.clear();
  }
}

onUnauthorized(async (refusedToken) => {
  // Ignores a late response to a request from an older session.
  if (refusedToken === (await UserAuthService.getToken())) {
    await UserAuthService.logout({ shouldRedirect: false });
  }
});

AppStorage.onChangeElsewhere(STORAGE_KEYS.AUTH_DATA, (isRemoved) => {
  UserAuthService.followOtherTab(isRemoved).catch((error) =>
    console.error('[UserAuthService] 未能接管其他标签页的登录态:', error),
  );
});

function prepareStoresFor(userId: UserId): void {
  if (!isSignedInUser(userId)) UserAuthService.resetUserScopedStores();
  handleSignedInUser(userId);
}

function setSession(authData: AuthData | null): void {
  useGlobalAuthStore.getState().setAuth(authData);
  setSentryUser(
    authData && {
      id: authData.user.user_id,
      email: authData.user.email,
      status: authData.user.status,
      missRegistFields: authData.missRegistFields,
    },
  );
}

/** Stores the session. If that fails, the session still applies until the app is closed. */
async function storeSession(authData: AuthData): Promise<void> {
  try {
    await AppStorage.setJson(STORAGE_KEYS.AUTH_DATA, authData);
  } catch (error) {
    console.warn('[UserAuthService] 登录态未能存到设备上，仅本次运行有效:', error);
    const stored = await AppStorage.getJson<AuthData>(STORAGE_KEYS.AUTH_DATA).catch(() => null);
    // Otherwise the next start would restore another user's session.
    if (stored && !isSignedInUser(stored.user.user_id)) {
      await AppStorage.removeItem(STORAGE_KEYS.AUTH_DATA);
    }
  }
}

/** Returns null for a refused renewal, so that the app starts as a guest. */
function ignoreRefusal(error: unknown): null {
  if (isSignedOutError(error)) return null;
  throw error;
}

async function forgetPushToken(userId: UserId | undefined): Promise<void> {
  if (userId === undefined) return;
  await clearPushTokenUploadCache(userId).catch((error) =>
    console.warn('[UserAuthService.logout] 推送缓存未清除:', error),
  );
}

async function redirectForSignOut(href: Href): Promise<void> {
  try {
    if (router.canDismiss()) router.dismissAll();
    router.replace(href);
    await LoginGate.waitUntilLeaveRequireLogin();
  } catch (error) {
    console.warn('[UserAuthService.logout] 登出跳转未完成，仍清空登录态:', error);
  }
}
