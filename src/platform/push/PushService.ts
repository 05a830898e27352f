import type { PushNotificationPermission } from '@/shared/social/push';

/** What the phone offers for messages that reach a closed app. */
export type PushService = {
  /** Fails when the build lacks the notification module. */
  loadPermission: () => Promise<{
    read: () => Promise<PushNotificationPermission>;
    /** Asks the user. */
    request: () => Promise<PushNotificationPermission>;
  }>;
  /** Fails like `loadPermission`. */
  loadTaps: () => Promise<PushTaps>;
  /** Null when the build lacks the push channel's module. */
  findTokenSource: () => PushTokenSource | null;
};

export type PushTokenSource = { getToken?: () => Promise<string> | string };

/** A notification that the user has tapped. */
export type PushTap = { id: string; data: Record<string, unknown> | null };

type PushTaps = {
  /** Returns the way out. */
  listen: (onTap: (tap: PushTap) => void) => () => void;
  /** The last tap, which may have launched the app; once only. */
  takeLast: () => Promise<PushTap | null>;
};
