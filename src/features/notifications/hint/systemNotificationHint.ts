import { reloadBalances } from '@/platform/energy/energyBalances';
import { NotificationScene } from '@/shared/social/notifications';
import { closeOverlaysAbovePages } from '@/ui/overlays/closeOverlaysAbovePages';
import { message } from '@/ui/overlays/toast/message';
import { type ToastMessageInfo, useMessageStore } from '@/ui/overlays/toast/useMessageStore';
import { openNotificationList } from '../destinations/openNotificationList';
import {
  resolveSystemNotificationHint,
  type SystemNotificationHintContent,
} from './resolveSystemNotificationHint';

export const NOTIFICATION_HINT_BURST_WINDOW_MS = 1500;
const HINT_SHOWN_MS = 5000;

type Cell<Value> = { current: Value };
type TimerCell = Cell<ReturnType<typeof setTimeout> | null>;

export type SystemNotificationHintState = {
  previousCountRef: Cell<number | null>;
  /** The number of new notifications for the next hint. */
  pendingCountRef: Cell<number>;
  burstTimerRef: TimerCell;
  pathnameRef: Readonly<Cell<string>>;
  unreadCount: number;
};

export function handleSystemNotificationUnreadCountChange(
  state: SystemNotificationHintState,
): void {
  const { previousCountRef, pendingCountRef, burstTimerRef, unreadCount } = state;
  const previousCount = previousCountRef.current;
  previousCountRef.current = unreadCount;
  if (previousCount === null) return;
  if (unreadCount < previousCount) {
    pendingCountRef.current = 0;
    clearSystemNotificationHintTimer(burstTimerRef);
  } else if (unreadCount > previousCount) {
    pendingCountRef.current += unreadCount - previousCount;
    scheduleSystemNotificationHint(state);
  }
}

/** Combines notifications that arrive within 1.5 seconds into one hint. */
export function scheduleSystemNotificationHint(state: SystemNotificationHintState): void {
  const { pendingCountRef, burstTimerRef } = state;
  if (isReadingNotifications(state)) {
    pendingCountRef.current = 0;
    return;
  }
  burstTimerRef.current ??= setTimeout(() => {
    burstTimerRef.current = null;
    flushPendingSystemNotificationHint(state);
  }, NOTIFICATION_HINT_BURST_WINDOW_MS);
}

export function clearSystemNotificationHintTimer(burstTimerRef: TimerCell): void {
  if (burstTimerRef.current !== null) clearTimeout(burstTimerRef.current);
  burstTimerRef.current = null;
}

/** Hints are created one after another, so that no two of them cover the same notification. */
let hintQueue: Promise<void> = Promise.resolve();

function flushPendingSystemNotificationHint(state: SystemNotificationHintState): void {
  const count = state.pendingCountRef.current;
  state.pendingCountRef.current = 0;
  if (count <= 0 || isReadingNotifications(state)) return;
  void reloadBalances(); // many notifications are about energy that the user received
  hintQueue = hintQueue.then(async () => {
    const content = await resolveSystemNotificationHint(count);
    if (content && !isReadingNotifications(state)) showSystemNotificationHint(content);
  });
}

function isReadingNotifications({ pathnameRef }: SystemNotificationHintState): boolean {
  return isNotificationsPath(pathnameRef.current);
}

export function isNotificationsPath(pathname: string): boolean {
  return pathname.startsWith('/notifications');
}

let shownHint: ToastMessageInfo | null = null;

export function withdrawSystemNotificationHint(): void {
  if (shownHint) useMessageStore.getState().withdrawMessage(shownHint);
  shownHint = null;
}

function showSystemNotificationHint({
  title,
  message: text,
  created_at,
  count,
}: SystemNotificationHintContent): void {
  const others = count > 1 ? `（另有 ${count - 1} 条新的系统消息）` : '';
  shownHint = message.notify(text + others, {
    title,
    created_at,
    duration: HINT_SHOWN_MS,
    onPress: () => {
      closeOverlaysAbovePages();
      openNotificationList(NotificationScene.SystemMessage);
    },
  });
}
