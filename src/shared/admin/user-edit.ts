import { validateEmailAccount } from '@/shared/account/email';
import { isLatLong } from '@/shared/account/profile';
import { dayjs } from '@/shared/dates';
import { trimText } from '@/shared/util/text';
import { toFiniteNumberOrNull } from '@/shared/util/values';

export const ADMIN_USER_EDITABLE_FIELDS = [
  'user_id',
  'username',
  'phone',
  'email',
  'phone_verified',
  'email_verified',
  'status',
  'is_agent',
  'nickname',
  'nickname_updated_at',
  'introduction',
  'avatar_url',
  'moments_cover_url',
  'gender',
  'birthday',
  'birthtime',
  'birthday_lunar',
  'birthtime_lunar',
  'ba_zi',
  'birthplace',
  'birthplace_coordinates',
  'zodiac_sign',
  'chinese_zodiac_sign',
  'address',
  'address_coordinates',
  'province',
  'city',
  'occupation',
  'english_name',
  'chinese_name',
  'energy',
  'energy_pack',
  'check_in_consecutive_days',
  'last_check_in_date',
  'voice_custom_slot_quota',
  'agent_feature_setup_at',
  'is_user_inactive',
  'last_active_at',
  'relationship_status',
  'interests',
  'last_login_at',
  'last_login_ip',
  'login_count',
  'daily_readings_count',
  'daily_readings_date',
  'created_at',
  'updated_at',
  'eula_agreed_at',
  'unread_notification',
  'unread_chat_skit',
  'unread_chat_character',
  'realtime_status',
] as const;
export type AdminUserEditableField = (typeof ADMIN_USER_EDITABLE_FIELDS)[number];

type PatchValue = string | number | boolean | null;

export type AdminUserEditPatch = Partial<Record<AdminUserEditableField, PatchValue>>;

export function assertOptionalMaxLength(label: string, value: unknown, max: number): void {
  if (trimText(value).length > max) throw new Error(`${label}不能超过 ${max} 个字符`);
}

/** Parses in UTC, because the device's time zone may skip hours or days. */
function matchesFormat(text: string, ...patterns: string[]): boolean {
  return patterns.some((pattern) => dayjs.utc(text, pattern, true).isValid());
}

export function assertOptionalYmdDate(label: string, value: unknown, max: number): void {
  assertOptionalMaxLength(label, value, max);
  const text = trimText(value);
  if (text !== '' && !matchesFormat(text, 'YYYY-MM-DD')) {
    throw new Error(`${label}格式须为 YYYY-MM-DD，例如 2026-06-18`);
  }
}

export function assertOptionalTime(label: string, value: unknown, max: number): void {
  assertOptionalMaxLength(label, value, max);
  const text = trimText(value);
  if (text !== '' && !matchesFormat(text, 'HH:mm:ss', 'HH:mm')) {
    throw new Error(`${label}格式须为 HH:mm 或 HH:mm:ss，例如 14:30:00`);
  }
}

export function assertOptionalEmail(value: unknown): void {
  const text = trimText(value);
  if (text !== '' && !validateEmailAccount(text)) throw new Error('邮箱格式不正确');
  assertOptionalMaxLength('邮箱', text, 100);
}

export function assertOptionalJson(label: string, value: unknown): void {
  const text = trimText(value);
  if (text === '') return;
  try {
    JSON.parse(text);
  } catch {
    throw new Error(`${label}必须是合法的 JSON`);
  }
}

export function assertOptionalLatLong(label: string, value: unknown, max: number): void {
  assertOptionalMaxLength(label, value, max);
  const text = trimText(value).replace(/\s/g, '');
  if (text !== '' && !isLatLong(text)) {
    throw new Error(`${label}格式须为「纬度,经度」，例如 31.19864,121.4365`);
  }
}

/** A cleared number field (null) counts as 0. */
function readNumber(value: unknown): number | null {
  return value === null ? 0 : toFiniteNumberOrNull(value);
}

export function assertZeroOrOne(label: string, value: unknown): void {
  const number = readNumber(value);
  if (number !== 0 && number !== 1) throw new Error(`${label}须为 0 或 1`);
}

export function assertNonNegativeInteger(label: string, value: unknown): void {
  const number = readNumber(value);
  if (number === null || !Number.isInteger(number) || number < 0) {
    throw new Error(`${label}须为非负整数`);
  }
}

/** The first invalid field in this order determines the error message. */
const FIELD_CHECKS: readonly [AdminUserEditableField, (value: unknown) => void][] = [
  ['daily_readings_date', (value) => assertOptionalYmdDate('解读统计日', value, 20)],
  ['birthday', (value) => assertOptionalYmdDate('阳历生日', value, 40)],
  ['birthtime', (value) => assertOptionalTime('阳历出生时刻', value, 40)],
  ['birthday_lunar', (value) => assertOptionalMaxLength('农历生日', value, 40)],
  ['birthtime_lunar', (value) => assertOptionalMaxLength('农历出生时刻', value, 40)],
  ['email', assertOptionalEmail],
  ['phone', (value) => assertOptionalMaxLength('手机号', value, 20)],
  ['username', (value) => assertOptionalMaxLength('用户名', value, 150)],
  ['nickname', (value) => assertOptionalMaxLength('昵称', value, 150)],
  ['relationship_status', (value) => assertOptionalMaxLength('关系状态', value, 50)],
  ['last_login_ip', (value) => assertOptionalMaxLength('最后登录 IP', value, 255)],
  ['interests', (value) => assertOptionalJson('兴趣 JSON', value)],
  ['birthplace_coordinates', (value) => assertOptionalLatLong('出生地经纬度', value, 100)],
  ['address_coordinates', (value) => assertOptionalLatLong('住址经纬度', value, 100)],
  ['province', (value) => assertOptionalMaxLength('省', value, 50)],
  ['city', (value) => assertOptionalMaxLength('市', value, 50)],
  ['occupation', (value) => assertOptionalMaxLength('职业', value, 100)],
  ['english_name', (value) => assertOptionalMaxLength('英文名', value, 100)],
  ['chinese_name', (value) => assertOptionalMaxLength('中文名', value, 100)],
  ['birthplace', (value) => assertOptionalMaxLength('出生地', value, 100)],
  ['ba_zi', (value) => assertOptionalMaxLength('八字', value, 40)],
  ['zodiac_sign', (value) => assertOptionalMaxLength('星座', value, 40)],
  ['chinese_zodiac_sign', (value) => assertOptionalMaxLength('属相', value, 40)],
  ['avatar_url', (value) => assertOptionalMaxLength('头像相对路径', value, 255)],
  ['moments_cover_url', (value) => assertOptionalMaxLength('朋友圈封面 URL', value, 512)],
  ['introduction', (value) => assertOptionalMaxLength('角色简介', value, 10000)],
  ['last_check_in_date', (value) => assertOptionalYmdDate('上次签到日', value, 10)],
  [
    'voice_custom_slot_quota',
    (value) => {
      if (value !== null) assertNonNegativeInteger('音色槽位配额', value);
    },
  ],
  ['is_user_inactive', (value) => assertZeroOrOne('不活跃标记', value)],
  ['check_in_consecutive_days', (value) => assertNonNegativeInteger('签到连续天数', value)],
  ['unread_notification', (value) => assertNonNegativeInteger('未读通知数', value)],
  ['unread_chat_skit', (value) => assertNonNegativeInteger('剧本未读数', value)],
  ['unread_chat_character', (value) => assertNonNegativeInteger('角色未读数', value)],
];

/**
 * Throws an error with a message for the first invalid field. Fields without a check are accepted,
 * even if they aren't editable. Callers must store only `ADMIN_USER_EDITABLE_FIELDS`, otherwise a
 * request could write any column, such as the password.
 */
export function validateAdminUserEditPatch(patch: AdminUserEditPatch): void {
  for (const [field, check] of FIELD_CHECKS) {
    if (Object.hasOwn(patch, field)) check(patch[field]);
  }
}
