import { safeJsonParse } from '@/shared/util/json';
import { isTrimmedEmpty } from '@/shared/util/text';
import { ownValue } from '@/shared/util/values';

/** In the order of the questionnaire. */
export const REQUIRED_REGIST_INFO_FIELDS = [
  'birthday',
  'birthtime',
  'birthplace',
  'gender',
  'chinese_name',
  'relationship_status',
  'interests',
] as const;
export type RegistInfoField = (typeof REQUIRED_REGIST_INFO_FIELDS)[number];

export const SKIPPABLE_REGIST_INFO_FIELDS: readonly string[] = ['birthtime'];

/** A shared list, so that store selectors return the same reference each time. */
export const EMPTY_MISS_REGIST_FIELDS: readonly RegistInfoField[] = Object.freeze([]);

type FieldValues = Partial<Record<RegistInfoField, unknown>>;

export function isRegistFieldValuePresent(value: unknown): boolean {
  if (Array.isArray(value)) return value.length > 0;
  if (typeof value === 'string') return !isTrimmedEmpty(value);
  return Boolean(value);
}

export function resolveMissRegistFields(
  missRegistFields: readonly RegistInfoField[] | null | undefined,
): readonly RegistInfoField[] {
  return missRegistFields ?? EMPTY_MISS_REGIST_FIELDS;
}

export function isSkippableRegistField(field: string): boolean {
  return SKIPPABLE_REGIST_INFO_FIELDS.includes(field);
}

export function getRequiredMissRegistFields(
  missRegistFields: readonly RegistInfoField[],
): RegistInfoField[] {
  return missRegistFields.filter((field) => !isSkippableRegistField(field));
}

export function isRegistInfoComplete(missRegistFields: readonly RegistInfoField[]): boolean {
  return missRegistFields.every(isSkippableRegistField);
}

export function getMissRegistFields(user: FieldValues | null | undefined): RegistInfoField[] {
  return getRemainingMissRegistFields(REQUIRED_REGIST_INFO_FIELDS, user);
}

export function getRemainingMissRegistFields(
  missRegistFields: readonly RegistInfoField[],
  values: FieldValues | null | undefined,
): RegistInfoField[] {
  return missRegistFields.filter((field) => !isRegistFieldValuePresent(values?.[field]));
}

export function getRemainingCollectRegistFields({
  missRegistFields,
  localRegistInfo,
  skippedRegistFields = [],
}: {
  missRegistFields: readonly RegistInfoField[];
  localRegistInfo: FieldValues | null | undefined;
  skippedRegistFields?: readonly RegistInfoField[];
}): RegistInfoField[] {
  return getRemainingMissRegistFields(missRegistFields, localRegistInfo).filter(
    (field) => !skippedRegistFields.includes(field),
  );
}

export const RELATIONSHIP_STATUS_LABELS = {
  single: { zh: '单身', en: 'Single' },
  dating: { zh: '恋爱中', en: 'In a relationship' },
  living: { zh: '同居', en: 'Cohabiting' },
  engaged: { zh: '订婚', en: 'Engaged' },
  married: { zh: '已婚', en: 'Married' },
  separated: { zh: '分居', en: 'Separated' },
  divorced: { zh: '离异', en: 'Divorced' },
  widowed: { zh: '丧偶', en: 'Widowed' },
  complicated: { zh: '一言难尽', en: "It's complicated" },
} as const;

export const INTEREST_LABELS = {
  money: { zh: '金钱', en: 'Money / Wealth' },
  career: { zh: '事业', en: 'Career' },
  friends: { zh: '朋友', en: 'Friends' },
  love: { zh: '爱情', en: 'Love / Romance' },
  family: { zh: '家庭', en: 'Family' },
  business: { zh: '生意', en: 'Business' },
} as const;

export function parseInterests(text: string | null | undefined): string[] {
  const interests: unknown = text ? safeJsonParse(text) : null;
  return Array.isArray(interests) ? interests : [];
}

export function stringifyInterests(interests: readonly string[]): string {
  return JSON.stringify(interests);
}

export function formatRelationshipStatusLabel(status: string | null | undefined): string {
  if (!status || isTrimmedEmpty(status)) return '';
  return ownValue(RELATIONSHIP_STATUS_LABELS, status)?.zh ?? status;
}

export function formatInterestsDisplay(interests: string | null | undefined): string {
  return parseInterests(interests)
    .map((key) => ownValue(INTEREST_LABELS, key)?.zh ?? key)
    .join('、');
}

/** Drops the seconds from "HH:mm:ss". */
export function formatBirthtimeDisplay(birthtime: string | null | undefined): string {
  if (!birthtime || isTrimmedEmpty(birthtime)) return '';
  const [hours, minutes] = birthtime.split(':');
  return hours && minutes ? `${hours}:${minutes}` : birthtime;
}
