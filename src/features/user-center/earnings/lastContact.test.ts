import { AppStorage } from '@/platform/storage/AppStorage';
import { STORAGE_KEYS } from '@/platform/storage/storageKeys';
import { loadLastContact, saveLastContact } from './lastContact';

test('returns a contact only to the user who saved it', async () => {
  const contact = { contact_type: 'qq', contact_account: '' } as const;
  await saveLastContact(contact, 1);
  expect(await loadLastContact('1')).toEqual(contact);
  expect(await loadLastContact(2)).toBeNull();
});

test.each([
  ['{'],
  ['{"contact_type":"qq","contact_account":"123"}'],
  ['{"contact_type":"fax","contact_account":"123","user_id":1}'],
])('ignores the stored contact %s', async (stored) => {
  await AppStorage.setItem(STORAGE_KEYS.EARNINGS_WITHDRAW_LAST_CONTACT, stored);
  expect(await loadLastContact(1)).toBeNull();
});
