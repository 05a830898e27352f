import { type Href, router } from 'expo-router';
import { trackReport } from '@/platform/analytics/track';
import { navigateToAuthenticatedHome } from '@/platform/navigation/navigator';
import { notice } from '@/platform/notice';
import type { UserId } from '@/shared/account/session';
import { TrackEventType } from '@/shared/analytics/events';
import { T } from '@/shared/i18n/translate';
import { PromiseDefer } from '@/shared/util/promise-defer';
import type { ValueOf } from '@/shared/util/types';
import { hrefToPathname, LoginRoutePolicy, resolveLoginRoutePolicy } from './loginRoutePolicy';
import { isSignedInUser, useGlobalAuthStore } from './useGlobalAuthStore';
import { registerUserScopedReset } from './userScopedStores';

export const LOGIN_GATE_LOGIN_HREF = '/phone-login';
export const LOGIN_GATE_FALLBACK_HREF = '/(tabs)/discovery';
const LEAVE_TIMEOUT_MS = 5000;

/** The page or action for which a guest was asked to sign in. */
export const LoginGateEntry = {
  RouteGuard: 'route_guard',
  TabBar: 'tab_bar',
  AddFriend: 'add_friend',
  EnterWorld: 'enter_world',
  EditForkSettings: 'edit_fork_settings',
  ToggleLike: 'toggle_like',
  WorkComment: 'work_comment',
  Action: 'action',
} as const;
export type LoginGateEntry = ValueOf<typeof LoginGateEntry>;

type Action = () => unknown;
type Ticket = {
  entry: LoginGateEntry;
  returnHref: Href;
  /**
   * The tab that was open when the guest tapped another tab. After the sign-in, "back" leads there.
   */
  fromTab?: Href;
  resume?: Action;
  /** The last user who was signed in while the guest's current page was open, if any. */
  previousUserId?: UserId;
};

/** Sends guests to the sign-in, and then back to what they were about to do. */
export class LoginGate {
  private static ticket: Ticket | null = null;
  /**
   * The ticket of a finished sign-in, kept until the router has rendered the page to return to. The
   * pending action waits for that, because some actions need a focused page.
   */
  private static finishedTicket: Ticket | null = null;
  private static currentHref: Href = LOGIN_GATE_FALLBACK_HREF;
  /** The last page outside the sign-in pages. By default, a sign-in returns to it. */
  private static lastPageBeforeSignIn: Href = LOGIN_GATE_FALLBACK_HREF;
  private static pageUserId?: UserId;
  private static waiters: PromiseDefer[] = [];

  /**
   * For a signed-in user, runs the action and returns true. For a guest, opens the sign-in and
   * returns false.
   */
  static ensure({
    entry,
    onSuccess = LoginGate.lastPageBeforeSignIn,
  }: {
    entry: LoginGateEntry;
    onSuccess?: Action | Href;
  }): boolean {
    const resume = typeof onSuccess === 'function' ? onSuccess : undefined;
    const returnHref = typeof onSuccess === 'function' ? LoginGate.lastPageBeforeSignIn : onSuccess;
    if (useGlobalAuthStore.getState().isAuthenticated) {
      resume?.();
      return true;
    }
    const isRouteGuard = entry === LoginGateEntry.RouteGuard;
    if (!(isRouteGuard && LoginGate.ticket)) {
      const fromTab =
        entry === LoginGateEntry.TabBar && isTabRoot(LoginGate.lastPageBeforeSignIn)
          ? LoginGate.lastPageBeforeSignIn
          : undefined;
      LoginGate.ticket = {
        entry,
        returnHref,
        fromTab,
        resume,
        previousUserId: LoginGate.pageUserId,
      };
      const name = '登录门禁';
      trackReport({ event: TrackEventType.Expose, name, pathId: name, extra: { entry } });
      notice.info(T('您需要登录后才能继续'));
    }
    if (isRouteGuard) router.replace(LOGIN_GATE_LOGIN_HREF);
    else router.navigate(LOGIN_GATE_LOGIN_HREF);
    return false;
  }

  /** Opens a tab, or the sign-in if the tab requires it. Returns whether the tab was opened. */
  static navigateTab(href: Href): boolean {
    if (requiresSignIn(href) && !useGlobalAuthStore.getState().isAuthenticated) {
      return LoginGate.ensure({ entry: LoginGateEntry.TabBar, onSuccess: href });
    }
    // From a page above the tabs, `navigate` would open a second copy of the tabs.
    if (isTabRoot(href) && router.canDismiss()) router.dismissTo(href);
    else router.navigate(href);
    return true;
  }

  static hasTicket(): boolean {
    return LoginGate.ticket !== null;
  }

  static complete(): void {
    const ticket = LoginGate.takeTicket();
    if (!ticket) throw new Error('LoginGate.complete：无挂起票据');
    if (belongsToAnotherUser(ticket)) {
      navigateToAuthenticatedHome();
      return;
    }
    // The history must contain neither a sign-in page nor a second copy of the page to return to.
    router.dismissTo(LOGIN_GATE_LOGIN_HREF);
    if (ticket.fromTab) {
      router.dismissTo(ticket.fromTab);
      router.navigate(ticket.returnHref);
    } else router.dismissTo(ticket.returnHref);
    LoginGate.finishedTicket = ticket;
  }

  static cancel(): void {
    const ticket = LoginGate.takeTicket();
    // Going back could lead to another page that requires a sign-in.
    if (ticket?.entry === LoginGateEntry.RouteGuard) router.dismissTo(LOGIN_GATE_FALLBACK_HREF);
    else if (router.canGoBack()) router.back();
    else router.replace(LOGIN_GATE_FALLBACK_HREF);
  }

  static syncCurrentHref(href: Href): void {
    // If the user leaves the sign-in pages without signing in, the pending action is dropped.
    if (isSignInPage(LoginGate.currentHref) && !isSignInPage(href)) LoginGate.ticket = null;
    LoginGate.currentHref = href;
    if (!isSignInPage(href)) LoginGate.enterPage(href);
    if (requiresSignIn(href)) return;
    for (const waiter of LoginGate.waiters.splice(0)) waiter.resolve();
  }

  static async waitUntilLeaveRequireLogin(): Promise<void> {
    if (!requiresSignIn(LoginGate.currentHref)) return;
    const waiter = new PromiseDefer({
      timeout: LEAVE_TIMEOUT_MS,
      timeoutErrorMessage: 'LoginGate.waitUntilLeaveRequireLogin：超时仍未离开须登录页',
    });
    LoginGate.waiters.push(waiter);
    await waiter.promise;
  }

  static forget(): void {
    LoginGate.ticket = null;
    LoginGate.finishedTicket = null;
  }

  private static enterPage(href: Href): void {
    const { returnHref, resume } = LoginGate.finishedTicket ?? {};
    LoginGate.finishedTicket = null;
    const { authData } = useGlobalAuthStore.getState();
    // If the session expires while a page is open, the page still belongs to the session's user.
    if (authData || !isSame(href, LoginGate.lastPageBeforeSignIn)) {
      LoginGate.pageUserId = authData?.user.user_id;
    }
    LoginGate.lastPageBeforeSignIn = href;
    // The action runs after the page's own effects.
    if (resume && returnHref && isSame(returnHref, href)) queueMicrotask(resume);
  }

  private static takeTicket(): Ticket | null {
    const { ticket } = LoginGate;
    LoginGate.ticket = null;
    return ticket;
  }
}

// Drops the pending action when the user signs out, because it was meant for that user. This reset
// also runs at sign-in, but `isAuthenticated` is still false then, so the action is kept.
registerUserScopedReset(() => {
  if (useGlobalAuthStore.getState().isAuthenticated) LoginGate.forget();
});

/**
 * Whether the page to return to, such as a chat, was opened by another user. Pages without
 * parameters don't count, because they work for every user.
 */
function belongsToAnotherUser({ entry, returnHref, previousUserId }: Ticket): boolean {
  return (
    entry === LoginGateEntry.RouteGuard &&
    typeof returnHref === 'object' &&
    previousUserId !== undefined &&
    !isSignedInUser(previousUserId)
  );
}

function isSame(one: Href, other: Href): boolean {
  return JSON.stringify(one) === JSON.stringify(other);
}

function isTabRoot(href: Href): boolean {
  return hrefToPathname(href).startsWith('/(tabs)/');
}

function isSignInPage(href: Href): boolean {
  return resolveLoginRoutePolicy(hrefToPathname(href)) === LoginRoutePolicy.AuthFlow;
}

function requiresSignIn(href: Href): boolean {
  return resolveLoginRoutePolicy(hrefToPathname(href)) === LoginRoutePolicy.RequireLogin;
}
