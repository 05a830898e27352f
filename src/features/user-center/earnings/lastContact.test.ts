import { AppStorage } from '@/platform/storage/AppStorage';
import { STORAGE_KEYS } from '@/platform/storage/storageKeys';
import { loadLastContact, saveLastContact } from './lastContact';

test('a contact is offered only to the person who left it', async () => {
  const contact = { contact_type: 'qq', contact_account: '' } as const;
  await saveLastContact(contact, 1);
  expect(await loadLastContact('1')).toEqual(contact);
  expect(await loadLastContact(2)).toBeNull();
});

test.each([
  ['{'],
  ['{"contact_type":"qq","contact_account":"123"}'],
  ['{"contact_type":"fax","contact_account":"123","user_id":1}'],
])('%s counts as none', async (stored) => {
  await AppStorage.setItem(STORAGE_KEYS.EARNINGS_WITHDRAW_LAST_CONTACT, stored);
  expect(await loadLastContact(1)).toBeNull();
});
