import type { ValueOf } from '@/shared/util/types';
import { ownValue } from '@/shared/util/values';

export const PushChannel = {
  Apns: 'apns',
  Huawei: 'huawei',
  Xiaomi: 'xiaomi',
  Oppo: 'oppo',
  Vivo: 'vivo',
  Honor: 'honor',
} as const;
export type PushChannel = ValueOf<typeof PushChannel>;

export const PushNotificationPermission = {
  Granted: 'granted',
  Denied: 'denied',
  Undetermined: 'undetermined',
} as const;
export type PushNotificationPermission = ValueOf<typeof PushNotificationPermission>;

const PUSH_NOTIFICATION_PERMISSION_LABELS: Record<PushNotificationPermission, string> = {
  granted: '已授权',
  denied: '已拒绝',
  undetermined: '未决定',
};

export function formatPushNotificationPermission(permission: string | null | undefined): string {
  return ownValue(PUSH_NOTIFICATION_PERMISSION_LABELS, permission) ?? (permission || '-');
}

/** The delivery status of one push registration on one channel. */
export const PushTokenDeliveryStatus = {
  Ok: 'ok',
  PermissionDenied: 'permission_denied',
  NoToken: 'no_token',
  Invalid: 'invalid',
  SendFailed: 'send_failed',
} as const;
export type PushTokenDeliveryStatus = ValueOf<typeof PushTokenDeliveryStatus>;

/** The delivery status of one user in the administration list. */
export const PushTokenListDeliveryStatus = {
  NeverRegistered: 'never_registered',
  ...PushTokenDeliveryStatus,
} as const;
export type PushTokenListDeliveryStatus = ValueOf<typeof PushTokenListDeliveryStatus>;

export const PUSH_TOKEN_UNREACHABLE_STATUSES: readonly PushTokenListDeliveryStatus[] =
  Object.values(PushTokenListDeliveryStatus).filter(
    (status) => status !== PushTokenListDeliveryStatus.Ok,
  );

const PUSH_TOKEN_LIST_DELIVERY_STATUS_LABELS: Record<PushTokenListDeliveryStatus, string> = {
  never_registered: '从未上报',
  ok: '正常',
  permission_denied: '权限未开',
  no_token: '无 Token',
  invalid: 'Token 失效',
  send_failed: '投递失败',
};

export function formatPushTokenListDeliveryStatus(status: string): string {
  return ownValue(PUSH_TOKEN_LIST_DELIVERY_STATUS_LABELS, status) ?? status;
}

/** Explains to administrators why a user can't be reached. */
export function buildPushTokenIssueReason({
  listStatus,
  notificationPermission,
  lastApnsReason,
}: {
  listStatus: PushTokenListDeliveryStatus;
  notificationPermission?: PushNotificationPermission | null;
  lastApnsReason?: string | null;
}): string {
  switch (listStatus) {
    case PushTokenListDeliveryStatus.NeverRegistered:
      return '客户端从未上报推送注册信息（未登录、未开 App 或旧版本）';
    case PushTokenListDeliveryStatus.PermissionDenied:
      return '用户在系统设置中未允许通知权限';
    case PushTokenListDeliveryStatus.NoToken:
      return notificationPermission === PushNotificationPermission.Granted
        ? '已授权通知但尚未获取到 APNs device token'
        : '无有效 device token';
    case PushTokenListDeliveryStatus.Invalid:
      return lastApnsReason
        ? `APNs 判定 token 无效：${lastApnsReason}`
        : 'APNs 判定 token 无效（可能卸载重装或长期未打开 App）';
    case PushTokenListDeliveryStatus.SendFailed:
      return lastApnsReason
        ? `最近一次 APNs 投递失败：${lastApnsReason}`
        : '最近一次 APNs 投递失败';
    default:
      return '';
  }
}

/** The delivery records of one push registration, by channel. The server defines their contents. */
export type PushTokenDeliveries<Delivery> = Partial<Record<PushChannel, Delivery>>;

export function readPushTokenApnsDelivery<Delivery>(
  records: PushTokenDeliveries<Delivery> | null | undefined,
): Delivery | null {
  return records?.apns ?? null;
}

export function withPushTokenChannelDelivery<Delivery>(
  records: PushTokenDeliveries<Delivery> | null | undefined,
  channel: PushChannel,
  delivery: Delivery,
): PushTokenDeliveries<Delivery> {
  return { ...records, [channel]: delivery };
}

export function clearPushTokenApnsDelivery<Delivery>(
  records: PushTokenDeliveries<Delivery> | null | undefined,
): PushTokenDeliveries<Delivery> | null {
  if (!records || !(PushChannel.Apns in records)) return records ?? null;
  const { apns: _, ...others } = records;
  return Object.keys(others).length > 0 ? others : null;
}
