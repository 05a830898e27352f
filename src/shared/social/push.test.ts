import {
  buildPushTokenIssueReason,
  clearPushTokenApnsDelivery,
  formatPushNotificationPermission,
  formatPushTokenListDeliveryStatus,
} from './push';

test('shows unknown statuses and permissions unchanged', () => {
  expect(formatPushTokenListDeliveryStatus('no_token')).toBe('无 Token');
  expect(formatPushTokenListDeliveryStatus('constructor')).toBe('constructor');
  expect(formatPushNotificationPermission('denied')).toBe('已拒绝');
  expect(formatPushNotificationPermission('provisional')).toBe('provisional');
  expect(formatPushNotificationPermission('')).toBe('-');
});

test.each([
  [
    { listStatus: 'no_token', notificationPermission: 'granted' },
    '已授权通知但尚未获取到 APNs device token',
  ],
  [{ listStatus: 'no_token' }, '无有效 device token'],
  [{ listStatus: 'invalid', lastApnsReason: 'Unregistered' }, 'APNs 判定 token 无效：Unregistered'],
  [{ listStatus: 'invalid' }, 'APNs 判定 token 无效（可能卸载重装或长期未打开 App）'],
  [{ listStatus: 'send_failed', lastApnsReason: '' }, '最近一次 APNs 投递失败'],
  [{ listStatus: 'ok', lastApnsReason: 'Unregistered' }, ''],
] as const)('explains the registration %j as "%s"', (registration, reason) => {
  expect(buildPushTokenIssueReason(registration)).toBe(reason);
});

test.each([
  [{ apns: 1 }, null],
  [{ apns: 1, huawei: 2 }, { huawei: 2 }],
  [{ huawei: 2 }, { huawei: 2 }],
  [{}, {}],
  [undefined, null],
])('removing the apns entry from %j returns %j', (records, rest) => {
  expect(clearPushTokenApnsDelivery(records)).toEqual(rest);
});
