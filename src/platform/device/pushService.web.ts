import type { PushService } from '@/platform/push/PushService';

/** Null, because the server sends push messages to phones only. */
export const pushService: PushService | null = null;
