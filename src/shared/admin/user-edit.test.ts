import { type AdminUserEditPatch, validateAdminUserEditPatch } from './user-edit';

const DATE_ERROR = '格式须为 YYYY-MM-DD，例如 2026-06-18';
const TIME_ERROR = '格式须为 HH:mm 或 HH:mm:ss，例如 14:30:00';
const COORDINATES_ERROR = '格式须为「纬度,经度」，例如 31.19864,121.4365';

function problemOf(patch: AdminUserEditPatch): string | null {
  try {
    validateAdminUserEditPatch(patch);
    return null;
  } catch (error) {
    return (error as Error).message;
  }
}

test.each<AdminUserEditPatch>([
  { status: 'whatever', energy: -5 },
  { birthday: null, birthtime: ' ', email: '', interests: null, address_coordinates: ' ' },
  { birthday: ' 2024-02-29 ', birthtime: '14:30' },
  { interests: '["love"]', birthplace_coordinates: '31.19864, 121.4365' },
  { voice_custom_slot_quota: null, check_in_consecutive_days: null, unread_chat_skit: ' 3 ' },
  { is_user_inactive: true },
  { is_user_inactive: '1' },
  { is_user_inactive: null },
  { nickname: '😀'.repeat(75) },
])('accepts the edit %j', (patch) => {
  expect(problemOf(patch)).toBeNull();
});

test('accepts a birth time that the local time zone skips on the current day', () => {
  jest.useFakeTimers({ now: Date.parse('2026-03-08T16:00:00Z') });
  expect(problemOf({ birthtime: '02:30' })).toBeNull();
  jest.useRealTimers();
});

test.each<[AdminUserEditPatch, string]>([
  [{ birthday: '2026-02-30' }, `阳历生日${DATE_ERROR}`],
  [{ birthday: '2026-6-18' }, `阳历生日${DATE_ERROR}`],
  [{ last_check_in_date: '2026-06-018' }, '上次签到日不能超过 10 个字符'],
  [{ birthtime: '24:00' }, `阳历出生时刻${TIME_ERROR}`],
  [{ birthtime: '9:05' }, `阳历出生时刻${TIME_ERROR}`],
  [{ birthtime: '14:30:00.5' }, `阳历出生时刻${TIME_ERROR}`],
  [{ email: `a@${'b'.repeat(120)}` }, '邮箱格式不正确'],
  [{ email: `${'a'.repeat(60)}@${'b'.repeat(50)}.com` }, '邮箱不能超过 100 个字符'],
  [{ interests: 'a,b' }, '兴趣 JSON必须是合法的 JSON'],
  [{ address_coordinates: '91,121' }, `住址经纬度${COORDINATES_ERROR}`],
  [{ voice_custom_slot_quota: 1.5 }, '音色槽位配额须为非负整数'],
  [{ unread_notification: '-1' }, '未读通知数须为非负整数'],
  [{ unread_notification: 'many' }, '未读通知数须为非负整数'],
  [{ is_user_inactive: 2 }, '不活跃标记须为 0 或 1'],
  [{ nickname: `${'😀'.repeat(75)}a` }, '昵称不能超过 150 个字符'],
  [{ username: 'a'.repeat(151), birthday: 'soon' }, `阳历生日${DATE_ERROR}`],
])('rejects the edit %j: %s', (patch, problem) => {
  expect(problemOf(patch)).toBe(problem);
});
