import type { PushNotificationPermission } from '@/shared/social/push';

/** What the phone offers for messages that reach a closed app. */
export type PushService = {
  /** Fails when the build lacks the notification module. */
  loadPermission: () => Promise<{
    read: () => Promise<PushNotificationPermission>;
    /** Asks the user. */
    request: () => Promise<PushNotificationPermission>;
  }>;
  /** Null when the build lacks the push channel's module. */
  findTokenSource: () => PushTokenSource | null;
};

export type PushTokenSource = { getToken?: () => Promise<string> | string };
