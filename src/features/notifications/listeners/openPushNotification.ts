import { ROUTE_CONFIG } from '@/platform/navigation/routeConfig';
import type { PushTap } from '@/platform/push/PushService';
import { LoginGate, LoginGateEntry } from '@/platform/session/LoginGate';
import { refreshFocusedPage } from '@/ui/hooks/useReturn';
import { openLinkedPage } from '@/ui/navigation/openLinkedPage';
import { waitForRouteStack } from '@/ui/navigation/routeStack';
import { closeOverlaysAbovePages } from '@/ui/overlays/closeOverlaysAbovePages';
import { navigateFromNotification } from '../destinations/navigateFromNotification';
import { openNotificationList } from '../destinations/openNotificationList';
import {
  type NotificationTarget,
  resolveNotificationDestination,
} from '../destinations/resolveNotificationDestination';
import { type PushOpenResolution, resolvePushOpen } from '../destinations/resolvePushOpen';

/** Keeps a page from opening twice, because the tap that launched the app can be reported twice. */
const openedTapIds = new Set<string>();

/** Opens the page that a tapped push leads to. `readPath` returns the path of the current page. */
export async function openPushNotification(
  { id, data }: PushTap,
  readPath: () => string,
): Promise<void> {
  if (openedTapIds.has(id)) return;
  const resolution = readResolution(data);
  if (resolution.kind === 'none') return;
  openedTapIds.add(id);
  // Opens a second copy of the tabs if a page covers them. That page stays open below the copy.
  if (resolution.kind === 'tab') return openLinkedPage(resolution.pathname);
  await waitForRouteStack();
  refreshFocusedPage();
  closeOverlaysAbovePages();
  if (resolution.kind === 'detail') return openDetail(resolution.notify, readPath);
  return openNotificationList(resolution.scene);
}

async function openDetail(target: NotificationTarget, readPath: () => string): Promise<void> {
  const open = () => {
    const start = readPath();
    // A new path means that the user has left the page, except on the start page, which redirects
    // on its own.
    const isWanted = () => start === ROUTE_CONFIG.ROOT_ROUTE || readPath() === start;
    return navigateFromNotification(target, isWanted);
  };
  if (resolveNotificationDestination(target).kind !== 'creation-editor') return open();
  // The editor's work is loaded before its page opens, so a guest has to sign in first. Other pages
  // ask guests to sign in themselves.
  LoginGate.ensure({ entry: LoginGateEntry.Action, onSuccess: open });
}

function readResolution(data: PushTap['data']): PushOpenResolution {
  try {
    return resolvePushOpen(data);
  } catch (error) {
    console.error('[push] 通知内容有误，已忽略:', error);
    return { kind: 'none' };
  }
}
