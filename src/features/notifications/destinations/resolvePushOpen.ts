import {
  isSystemNotificationType,
  NOTIFICATION_SCENE_TYPE_MAP,
  NotificationScene,
  NotificationType,
} from '@/shared/social/notifications';
import { safeJsonParse } from '@/shared/util/json';
import { isPlainObject } from '@/shared/util/values';
import {
  type NotificationTarget,
  resolveNotificationDestination,
} from './resolveNotificationDestination';

/** The field `open` of a push, which determines what a tap on the push opens. */
export type PushOpenPayload = {
  type: NotificationType;
  related_type: string;
  related_id: string;
  /** Not validated, so it may have any type. */
  context_id?: unknown;
};

export type PushOpenResolution =
  | { kind: 'none' }
  | { kind: 'tab'; pathname: '/(tabs)/messages' }
  | { kind: 'detail'; notify: NotificationTarget }
  | { kind: 'list'; scene: NotificationScene };

/** Reads `open`, which some push services deliver as JSON text. Throws if it is invalid. */
export function readPushOpen(open: unknown): PushOpenPayload | null {
  const payload = safeJsonParse<unknown>(open, open);
  if (payload == null) return null;
  if (!isPlainObject(payload)) throw new Error('推送 open 不是对象');
  const { type, related_type, related_id } = payload;
  if (typeof type !== 'number' || !(type in NotificationType)) {
    throw new Error('推送 open.type 无法识别');
  }
  if (typeof related_type !== 'string' || typeof related_id !== 'string' || !related_id) {
    throw new Error('推送 open 缺少关联目标');
  }
  return payload as PushOpenPayload;
}

/** Returns what a tap on the push opens. Throws if the push is invalid. */
export function resolvePushOpen(data: Record<string, unknown> | null): PushOpenResolution {
  const payload = readPushOpen(data?.open);
  if (!payload) return { kind: 'none' };
  const { type, related_type, related_id, context_id } = payload;
  if (type === NotificationType.NEW_CHAT_MESSAGE) {
    return { kind: 'tab', pathname: '/(tabs)/messages' };
  }
  const notify = {
    type,
    related_type,
    related_id,
    context_id: typeof context_id === 'string' ? context_id : undefined,
  };
  if (resolveNotificationDestination(notify).kind !== 'none') return { kind: 'detail', notify };
  if (isSystemNotificationType(type)) {
    return { kind: 'list', scene: NotificationScene.SystemMessage };
  }
  if (NOTIFICATION_SCENE_TYPE_MAP.moment_interaction.includes(type)) {
    return { kind: 'list', scene: NotificationScene.MomentInteraction };
  }
  return { kind: 'none' };
}
