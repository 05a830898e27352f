import type { PushService } from '@/platform/push/PushService';

/** The server reaches phones only. */
export const pushService: PushService | null = null;
