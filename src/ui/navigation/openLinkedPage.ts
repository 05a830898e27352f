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
  // For a tab that requires a sign-in, guests sign in first. Otherwise, they would return to the tabs
  // below the current page, which would close it.
  const tab = hrefToPathname(href).replace(/^\/(\(tabs\)\/)?/, '/(tabs)/');
  if (resolveLoginRoutePolicy(tab) === LoginRoutePolicy.RequireLogin) {
    LoginGate.ensure({ entry: LoginGateEntry.Action, onSuccess: open });
  } else open();
}
