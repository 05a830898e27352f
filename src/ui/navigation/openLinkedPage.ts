import { type Href, router } from 'expo-router';
import { LoginGate, LoginGateEntry } from '@/platform/session/LoginGate';
import {
  hrefToPathname,
  LoginRoutePolicy,
  resolveLoginRoutePolicy,
} from '@/platform/session/loginRoutePolicy';
import { refreshFocusedPage } from '@/ui/hooks/useReturn';
import { closeOverlaysAbovePages } from '@/ui/overlays/closeOverlaysAbovePages';
import { ONE_PAGE_PER_TARGET } from './onePagePerTarget';
import { waitForRouteStack } from './routeStack';

/** Opens the page of a link above the current page, which stays open and keeps its input. */
export async function openLinkedPage(href: Href): Promise<void> {
  await waitForRouteStack();
  refreshFocusedPage();
  closeOverlaysAbovePages();
  const open = () => router.push(href, ONE_PAGE_PER_TARGET);
  // Guests sign in first. If the linked page sent them to the sign-in instead, the current page would
  // close when they cancel. For a tab, it would close even when they sign in.
  const path = hrefToPathname(href);
  const tab = path.replace(/^\/(\(tabs\)\/)?/, '/(tabs)/');
  const policies = [path, tab].map(resolveLoginRoutePolicy);
  if (policies.includes(LoginRoutePolicy.RequireLogin)) {
    LoginGate.ensure({ entry: LoginGateEntry.Action, onSuccess: open });
  } else open();
}
