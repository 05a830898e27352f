import { AppStorage } from '@/platform/storage/AppStorage';
import { STORAGE_KEYS } from '@/platform/storage/storageKeys';
import type { UserId } from '@/shared/account/session';
import {
  EARNINGS_WITHDRAW_CONTACT_TYPE_LABELS,
  type EarningsWithdrawContact,
} from '@/shared/energy/earnings';
import { isPlainObject, ownValue } from '@/shared/util/values';

const KEY = STORAGE_KEYS.EARNINGS_WITHDRAW_LAST_CONTACT;

/** Includes the user's id, because the contact stays on the device after a sign-out. */
export function saveLastContact(contact: EarningsWithdrawContact, userId: UserId): Promise<void> {
  return AppStorage.setJson(KEY, { ...contact, user_id: userId });
}

/** Returns null if the device has no valid contact of this user. */
export async function loadLastContact(userId: UserId): Promise<EarningsWithdrawContact | null> {
  const stored = await AppStorage.getJson<unknown>(KEY).catch(() => null);
  if (!isPlainObject(stored) || String(stored.user_id) !== String(userId)) return null;
  const { contact_type, contact_account } = stored as Partial<EarningsWithdrawContact>;
  const label = ownValue(EARNINGS_WITHDRAW_CONTACT_TYPE_LABELS, String(contact_type));
  if (!contact_type || !label || typeof contact_account !== 'string') return null;
  return { contact_type, contact_account };
}
