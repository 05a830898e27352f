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

/** Where somebody without a session was stopped. */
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
  /** The tab from which another one was pressed: "back" leads there, as for signed-in users. */
  fromTab?: Href;
  resume?: Action;
  /** Who had the page open before, if anybody was signed in. */
  stoppedId?: UserId;
};

/** Sends users without a session to sign in, and back to what they were about to do. */
export class LoginGate {
  private static ticket: Ticket | null = null;
  /**
   * The ticket of a finished sign-in, until the router has drawn the page that it leads back to.
   * Before that the page doesn't count as the one in front, and its action would open nothing.
   */
  private static returning: Ticket | null = null;
  private static currentHref: Href = LOGIN_GATE_FALLBACK_HREF;
  /** The last page outside the sign-in, which is where it leads back to. */
  private static pageHref: Href = LOGIN_GATE_FALLBACK_HREF;
  private static pageUserId?: UserId;
  private static waiters: PromiseDefer[] = [];

  /**
   * True when somebody is signed in; an action has then run. Otherwise it runs, or the address
   * opens, after the sign-in.
   */
  static ensure({
    entry,
    onSuccess = LoginGate.pageHref,
  }: {
    entry: LoginGateEntry;
    onSuccess?: Action | Href;
  }): boolean {
    const resume = typeof onSuccess === 'function' ? onSuccess : undefined;
    const returnHref = typeof onSuccess === 'function' ? LoginGate.pageHref : onSuccess;
    if (useGlobalAuthStore.getState().isAuthenticated) {
      resume?.();
      return true;
    }
    const isRouteGuard = entry === LoginGateEntry.RouteGuard;
    if (!(isRouteGuard && LoginGate.ticket)) {
      const fromTab =
        entry === LoginGateEntry.TabBar && isTabRoot(LoginGate.pageHref)
          ? LoginGate.pageHref
          : undefined;
      LoginGate.ticket = { entry, returnHref, fromTab, resume, stoppedId: LoginGate.pageUserId };
      const name = '登录门禁';
      trackReport({ event: TrackEventType.Expose, name, pathId: name, extra: { entry } });
      notice.info(T('您需要登录后才能继续'));
    }
    if (isRouteGuard) router.replace(LOGIN_GATE_LOGIN_HREF);
    else router.push(LOGIN_GATE_LOGIN_HREF);
    return false;
  }

  /** True when the tab has been opened. */
  static navigateTab(href: Href): boolean {
    if (isLoginOnly(href) && !useGlobalAuthStore.getState().isAuthenticated) {
      return LoginGate.ensure({ entry: LoginGateEntry.TabBar, onSuccess: href });
    }
    // From a page above the tabs, `navigate` would open a second copy of them on top.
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
    if (isSomebodyElses(ticket)) {
      navigateToAuthenticatedHome();
      return;
    }
    // "Back" must lead neither to a sign-in page nor to a second copy of the page returned to.
    router.dismissTo(LOGIN_GATE_LOGIN_HREF);
    if (ticket.fromTab) {
      router.dismissTo(ticket.fromTab);
      router.navigate(ticket.returnHref);
    } else router.dismissTo(ticket.returnHref);
    LoginGate.returning = ticket;
  }

  static cancel(): void {
    const ticket = LoginGate.takeTicket();
    // Behind a guarded route lies the very page that nobody may see.
    if (ticket?.entry === LoginGateEntry.RouteGuard) router.replace(LOGIN_GATE_FALLBACK_HREF);
    else if (router.canGoBack()) router.back();
    else router.replace(LOGIN_GATE_FALLBACK_HREF);
  }

  static syncCurrentHref(href: Href): void {
    // Left without a sign-in, the pages take what waited for one with them.
    if (isSignInPage(LoginGate.currentHref) && !isSignInPage(href)) LoginGate.ticket = null;
    LoginGate.currentHref = href;
    if (!isSignInPage(href)) LoginGate.enterPage(href);
    if (isLoginOnly(href)) return;
    for (const waiter of LoginGate.waiters.splice(0)) waiter.resolve();
  }

  static async waitUntilLeaveRequireLogin(): Promise<void> {
    if (!isLoginOnly(LoginGate.currentHref)) return;
    const waiter = new PromiseDefer({
      timeout: LEAVE_TIMEOUT_MS,
      timeoutErrorMessage: 'LoginGate.waitUntilLeaveRequireLogin：超时仍未离开须登录页',
    });
    LoginGate.waiters.push(waiter);
    await waiter.promise;
  }

  static forget(): void {
    LoginGate.ticket = null;
    LoginGate.returning = null;
  }

  private static enterPage(href: Href): void {
    const { returnHref, resume } = LoginGate.returning ?? {};
    LoginGate.returning = null;
    const { authData } = useGlobalAuthStore.getState();
    // A session that runs out leaves its page open.
    if (authData || !isSame(href, LoginGate.pageHref)) {
      LoginGate.pageUserId = authData?.user.user_id;
    }
    LoginGate.pageHref = href;
    // The page's own effects come first.
    if (resume && returnHref && isSame(returnHref, href)) queueMicrotask(resume);
  }

  private static takeTicket(): Ticket | null {
    const { ticket } = LoginGate;
    LoginGate.ticket = null;
    return ticket;
  }
}

// What a guest was about to do is for the first one who signs in, and for nobody after them. At that
// sign-in, too, the stores are emptied, but nobody is signed in yet.
registerUserScopedReset(() => {
  if (useGlobalAuthStore.getState().isAuthenticated) LoginGate.forget();
});

/** A chat, say, that the person who was stopped had open: a page with parameters of its own. */
function isSomebodyElses({ entry, returnHref, stoppedId }: Ticket): boolean {
  return (
    entry === LoginGateEntry.RouteGuard &&
    typeof returnHref === 'object' &&
    stoppedId !== undefined &&
    !isSignedInUser(stoppedId)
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

function isLoginOnly(href: Href): boolean {
  return resolveLoginRoutePolicy(hrefToPathname(href)) === LoginRoutePolicy.RequireLogin;
}
