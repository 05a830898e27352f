import { dateStringToDate } from '@/shared/dates';
import { isTrimmedEmpty } from '@/shared/util/text';
import type { ValueOf } from '@/shared/util/types';

/** The fields that the stored session copies from a newer user record. */
export const UserAuthInfoFields = [
  'user_id',
  'email',
  'nickname',
  'avatar_url',
  'status',
  'is_agent',
  'role',
  'energy',
  'energy_pack',
  'earnings',
  'earnings_status',
] as const;

export const JWT_AUTH_PAYLOAD_KEYS = ['user_id', 'email', 'status'] as const;

export const AuthErrorCode = { EmailNotRegistered: 'EMAIL_NOT_REGISTERED' } as const;
export type AuthErrorCode = ValueOf<typeof AuthErrorCode>;

/** The purpose of a verification code. */
export const EVerificationType = {
  Register: 'register',
  Login: 'login',
  Reset: 'reset',
  Bind: 'bind',
} as const;
export type EVerificationType = ValueOf<typeof EVerificationType>;

export const VERIFICATION_TYPE_DB_VALUES = Object.values(EVerificationType);

export function isVerificationType(value: unknown): value is EVerificationType {
  return VERIFICATION_TYPE_DB_VALUES.some((type) => type === value);
}

const PASSWORD_MIN_LENGTH = 6;
const PASSWORD_MAX_LENGTH = 20;
const PASSWORD_SPECIAL_CHARS = '@$!%*?&#+_-';

export const PASSWORD_VALIDATION = {
  MIN_LENGTH: PASSWORD_MIN_LENGTH,
  MAX_LENGTH: PASSWORD_MAX_LENGTH,
  ALLOWED_SPECIAL_CHARS: PASSWORD_SPECIAL_CHARS,
  REGEX: new RegExp(
    `^[A-Za-z0-9${PASSWORD_SPECIAL_CHARS}]{${PASSWORD_MIN_LENGTH},${PASSWORD_MAX_LENGTH}}$`,
  ),
  TIPS: {
    PLACEHOLDER: `字母和数字, ${PASSWORD_MIN_LENGTH}~${PASSWORD_MAX_LENGTH} 个字符`,
    INVALID_FORMAT: `密码必须为 ${PASSWORD_MIN_LENGTH} 到 ${PASSWORD_MAX_LENGTH} 个字符`,
  },
} as const;

export function validatePassword(password: string): boolean {
  return PASSWORD_VALIDATION.REGEX.test(password);
}

const TEXT_FIELDS = [
  'nickname',
  'english_name',
  'chinese_name',
  'birthday',
  'birthtime',
  'birthplace',
  'birthplace_coordinates',
  'province',
  'city',
  'occupation',
  'relationship_status',
  'interests',
] as const;

export type UserUpdatable = Partial<Record<(typeof TEXT_FIELDS)[number], string | null>> & {
  gender?: number;
};

const UPDATABLE_FIELDS: readonly string[] = [...TEXT_FIELDS, 'gender'];

const LENGTH_LIMITS = [
  { field: 'nickname', label: 'Nickname', max: 50 },
  { field: 'english_name', label: 'English Name', max: 100 },
  { field: 'chinese_name', label: 'Chinese Name', max: 100 },
  { field: 'occupation', label: 'Occupation', max: 100 },
  { field: 'birthplace', label: 'Birthplace', max: 100 },
  { field: 'province', label: 'Province', max: 50 },
  { field: 'city', label: 'City', max: 50 },
] as const;

/**
 * Throws an error with a message for the user if the patch is invalid. Reports the first problem
 * only.
 */
export function validateUserUpdatable(patch: UserUpdatable | null | undefined): void {
  if (!patch) throw new Error('更新数据不能为空');

  const unknownField = Object.keys(patch).find((field) => !UPDATABLE_FIELDS.includes(field));
  if (unknownField !== undefined) throw new Error(`不支持的字段: ${unknownField}`);

  const nonTextField = TEXT_FIELDS.find(
    (field) => patch[field] != null && typeof patch[field] !== 'string',
  );
  if (nonTextField) throw new Error(`"${nonTextField}" 必须是文本`);

  for (const { field, label, max } of LENGTH_LIMITS) {
    const text = patch[field] ?? '';
    if (text.length > max && !isTrimmedEmpty(text)) {
      throw new Error(`"${label}" cannot be longer than ${max} characters`);
    }
  }

  const { birthday, birthtime, birthplace_coordinates: coordinates } = patch;
  if (birthday && !dateStringToDate(birthday)) {
    throw new Error('无效的"生日"格式. 正确示例: "1990-01-01"');
  }
  if (birthtime && !/^([01]\d|2[0-3]):[0-5]\d:[0-5]\d$/.test(birthtime)) {
    throw new Error('无效的"出生时间"格式. 正确示例: "12:21:00"');
  }
  if (coordinates && !isLatLong(coordinates)) {
    throw new Error('无效的"出生地经纬度"格式. 正确示例: \'31.19864, 121.4365\'');
  }
}

export function isLatLong(text: string): boolean {
  const match = /^([+-]?\d+(?:\.\d+)?), ?([+-]?\d+(?:\.\d+)?)$/.exec(text);
  return match !== null && Math.abs(Number(match[1])) <= 90 && Math.abs(Number(match[2])) <= 180;
}

const DELETED_FIELD_PREFIX = '[DELETED|ID=';

/** The maximum length of the prefix that `makeDeletedFieldValue` adds. */
export const DELETED_FIELD_EXTRA_SAFE_LENGTH = 50;

export function makeDeletedFieldValue(
  value: string,
  { user_id }: { user_id: number | string },
): string {
  return `${DELETED_FIELD_PREFIX}${user_id}]${value}`;
}

export function isDeletedFieldValue(text: string | null | undefined): boolean {
  return text?.startsWith(DELETED_FIELD_PREFIX) ?? false;
}

export function hasUserPassword(user: { password?: string | null }): boolean {
  return Boolean(user.password);
}

export const USER_CONSTS = {
  UNKNOWN_NICKNAME: 'Anonymous',
  DELETED_NICKNAME: 'Deleted User',
  UNNAMED_NICKNAME: '未命名',
} as const;
