import { useEffect } from 'react';
import { useNotificationUnreadStore } from '@/features/sessions/unread/useNotificationUnreadStore';
import { useNewest } from '@/ui/hooks/useNewest';
import {
  clearSystemNotificationHintTimer,
  handleSystemNotificationUnreadCountChange,
  isNotificationsPath,
  type SystemNotificationHintState,
  withdrawSystemNotificationHint,
} from './systemNotificationHint';

/** Shows a hint for new system notifications on all pages except the notifications page. */
export function useSystemNotificationHint(pathname: string): void {
  const pathnameRef = useNewest(pathname);
  const isReading = isNotificationsPath(pathname);
  useEffect(() => {
    if (isReading) withdrawSystemNotificationHint();
  }, [isReading]);
  useEffect(() => {
    const cells: Omit<SystemNotificationHintState, 'unreadCount'> = {
      previousCountRef: { current: null },
      pendingCountRef: { current: 0 },
      burstTimerRef: { current: null },
      pathnameRef,
    };
    const reportCount = () => {
      const { system_message = 0 } = useNotificationUnreadStore.getState().unreadCountByScene;
      handleSystemNotificationUnreadCountChange({ ...cells, unreadCount: system_message });
    };
    reportCount();
    const unsubscribe = useNotificationUnreadStore.subscribe(reportCount);
    return () => {
      unsubscribe();
      clearSystemNotificationHintTimer(cells.burstTimerRef);
    };
  }, []);
}
