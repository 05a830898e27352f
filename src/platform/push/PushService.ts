import type { PushNotificationPermission } from '@/shared/social/push';

/** The phone's service for push messages, which also reach a closed app. */
export type PushService = {
  /** Rejects if the build lacks the notification module. */
  loadPermission: () => Promise<{
    read: () => Promise<PushNotificationPermission>;
    request: () => Promise<PushNotificationPermission>;
  }>;
  /** Rejects if the build lacks the notification module. */
  loadTaps: () => Promise<PushTaps>;
  /** Returns null if the build lacks the push channel's module. */
  findTokenSource: () => PushTokenSource | null;
};

export type PushTokenSource = { getToken?: () => Promise<string> | string };

/** A notification that the user has tapped. */
export type PushTap = { id: string; data: Record<string, unknown> | null };

type PushTaps = {
  /** Returns the unsubscribe function. */
  listen: (onTap: (tap: PushTap) => void) => () => void;
  /** Returns the last tap, which may have launched the app, and clears it. */
  takeLast: () => Promise<PushTap | null>;
};
