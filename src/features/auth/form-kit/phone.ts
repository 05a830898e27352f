import { AppStorage } from '@/platform/storage/AppStorage';
import { STORAGE_KEYS } from '@/platform/storage/storageKeys';
import { normalizePhoneCountryCode } from '@/shared/account/phone-countries';

/** The phone number of the latest sign-in attempt on this device, by any user. */
export type CachedPhone = { countryCode: string; phone: string };

export function formatPhoneDisplay(countryCode: string, phone: string): string {
  const digits = phone.replace(/\D/g, '');
  const groups = digits.length === 11 ? digits.replace(/^(.{3})(.{4})/, '$1 $2 ') : digits;
  return `${countryCode} ${groups}`.trim();
}

export async function loadCachedPhone(): Promise<CachedPhone | null> {
  try {
    const stored = await AppStorage.getJson<Partial<CachedPhone>>(STORAGE_KEYS.AUTH_LAST_PHONE);
    if (typeof stored?.phone !== 'string' || stored.phone === '') return null;
    return { countryCode: normalizePhoneCountryCode(stored.countryCode), phone: stored.phone };
  } catch {
    return null; // the user types the number again
  }
}

export function saveCachedPhone({ countryCode, phone }: CachedPhone): Promise<void> {
  return AppStorage.setJson(STORAGE_KEYS.AUTH_LAST_PHONE, { countryCode, phone });
}

const MOBILE_NUMBER_PATTERNS: Record<string, RegExp> = {
  '+86': /^1[3-9]\d{9}$/,
  '+852': /^[4-9]\d{7}$/,
  '+853': /^6\d{7}$/,
  '+886': /^0?9\d{8}$/,
};

/** Rejects spaces and hyphens, because the number is sent as typed. */
export function isValidPhoneForCountry(countryCode: string, phone: string): boolean {
  return MOBILE_NUMBER_PATTERNS[countryCode]?.test(phone) ?? false;
}
