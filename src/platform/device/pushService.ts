import { requireOptionalNativeModule } from 'expo';
import { isDevice } from 'expo-device';
import type { NotificationResponse } from 'expo-notifications';
import type { PushService, PushTap, PushTokenSource } from '@/platform/push/PushService';
import { AppStorage } from '@/platform/storage/AppStorage';
import { STORAGE_KEYS } from '@/platform/storage/storageKeys';
import { PushNotificationPermission } from '@/shared/social/push';

const { Granted, Denied, Undetermined } = PushNotificationPermission;

const loadNotifications = (): typeof import('expo-notifications') => require('expo-notifications');

/** Null on an emulator, which can't receive push messages. */
export const pushService: PushService | null = isDevice
  ? {
      loadPermission: async () => {
        const notifications = loadNotifications();
        return {
          read: async () => {
            const { status, canAskAgain } = await notifications.getPermissionsAsync();
            if (status !== Denied || !canAskAgain) return toPermission(status);
            // Since version 13, Android also reports a permission as denied before the user has
            // been asked for it.
            const wasAsked = await AppStorage.getItem(STORAGE_KEYS.PUSH_PERMISSION_ASKED);
            return wasAsked ? Denied : Undetermined;
          },
          request: async () => {
            const { status } = await notifications.requestPermissionsAsync();
            await AppStorage.setItem(STORAGE_KEYS.PUSH_PERMISSION_ASKED, 'true').catch(
              console.warn,
            );
            return toPermission(status);
          },
        };
      },
      loadTaps: async () => {
        const notifications = loadNotifications();
        return {
          listen: (onTap) => {
            const subscription = notifications.addNotificationResponseReceivedListener((response) =>
              onTap(toTap(response)),
            );
            return () => subscription.remove();
          },
          takeLast: async () => {
            const response = await notifications.getLastNotificationResponseAsync();
            if (!response) return null;
            await notifications.clearLastNotificationResponseAsync().catch(() => {});
            return toTap(response);
          },
        };
      },
      findTokenSource: () => requireOptionalNativeModule<PushTokenSource>('HuaweiPush'),
    }
  : null;

function toTap({ notification: { request } }: NotificationResponse): PushTap {
  return { id: request.identifier, data: request.content.data ?? null };
}

function toPermission(status: string): PushNotificationPermission {
  return [Granted, Denied].find((permission) => permission === status) ?? Undetermined;
}
