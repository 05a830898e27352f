import { apiClient } from '@/platform/server/apiClient';

export async function apiNotificationsMarkAsRead({
  bodyParams,
}: {
  bodyParams: { notification_id: string };
}): Promise<void> {
  await apiClient.post('/notifications/markAsRead', bodyParams, {
    silentError: true,
    ifLost: 'sendAgain',
  });
}
