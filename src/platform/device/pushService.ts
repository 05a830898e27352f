import { requireOptionalNativeModule } from 'expo';
import { isDevice } from 'expo-device';
import type { PushService, PushTokenSource } from '@/platform/push/PushService';
import { PushNotificationPermission } from '@/shared/social/push';

/** Null on an emulator, which no message would reach. */
export const pushService: PushService | null = isDevice
  ? {
      loadPermission: async () => {
        const notifications = await import('expo-notifications');
        return {
          read: async () => toPermission(await notifications.getPermissionsAsync()),
          request: async () => toPermission(await notifications.requestPermissionsAsync()),
        };
      },
      findTokenSource: () => requireOptionalNativeModule<PushTokenSource>('HuaweiPush'),
    }
  : null;

function toPermission({ status }: { status: string }): PushNotificationPermission {
  const { Granted, Denied, Undetermined } = PushNotificationPermission;
  return [Granted, Denied].find((permission) => permission === status) ?? Undetermined;
}
