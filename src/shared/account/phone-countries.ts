import type { ValueOf } from '@/shared/util/types';

export const PhoneCountryCode = { CN: '+86', HK: '+852', MO: '+853', TW: '+886' } as const;
export type PhoneCountryCode = ValueOf<typeof PhoneCountryCode>;

export type PhoneCountryOption = { dialCode: PhoneCountryCode; nameKey: string };

export const DEFAULT_PHONE_COUNTRY_CODE = PhoneCountryCode.CN;

export const PHONE_COUNTRY_OPTIONS: readonly PhoneCountryOption[] = [
  { dialCode: PhoneCountryCode.CN, nameKey: '中国' },
];

export const SMS_SUPPORTED_PHONE_COUNTRY_CODES: readonly string[] = [PhoneCountryCode.CN];

/** Locales for validating mobile numbers, by dial code. */
export const PHONE_COUNTRY_MOBILE_LOCALE = {
  [PhoneCountryCode.CN]: 'zh-CN',
  [PhoneCountryCode.HK]: 'zh-HK',
  [PhoneCountryCode.MO]: 'zh-MO',
  [PhoneCountryCode.TW]: 'zh-TW',
} as const;

export function findPhoneCountryByDialCode(dialCode: string): PhoneCountryOption | undefined {
  return PHONE_COUNTRY_OPTIONS.find((option) => option.dialCode === dialCode);
}

export function isPhoneCountryCode(value: unknown): value is PhoneCountryCode {
  return Object.values<unknown>(PhoneCountryCode).includes(value);
}

export function normalizePhoneCountryCode(value: unknown): PhoneCountryCode {
  return isPhoneCountryCode(value) ? value : DEFAULT_PHONE_COUNTRY_CODE;
}

export function isSmsSupportedPhoneCountryCode(dialCode: string): boolean {
  return SMS_SUPPORTED_PHONE_COUNTRY_CODES.includes(dialCode);
}
