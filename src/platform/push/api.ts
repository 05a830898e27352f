import { apiClient } from '@/platform/server/apiClient';
import type { PushChannel, PushNotificationPermission } from '@/shared/social/push';

export type PushRegistration = {
  client_platform: string;
  push_channel: PushChannel;
  notificationPermission: PushNotificationPermission;
  token?: string;
  deviceId: string;
};

export async function apiUsersSavePushToken({
  bodyParams,
}: {
  bodyParams: PushRegistration;
}): Promise<void> {
  await apiClient.post('/users/savePushToken', bodyParams, { silentError: true });
}
