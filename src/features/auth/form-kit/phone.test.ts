import { AppStorage } from '@/platform/storage/AppStorage';
import { STORAGE_KEYS } from '@/platform/storage/storageKeys';
import { formatPhoneDisplay, isValidPhoneForCountry, loadCachedPhone } from './phone';

test.each([
  ['13812345678', '+86 138 1234 5678'],
  ['138-1234 5678', '+86 138 1234 5678'],
  ['1381234', '+86 1381234'],
  ['无', '+86'],
])('shows the number "%s" as "%s"', (phone, text) => {
  expect(formatPhoneDisplay('+86', phone)).toBe(text);
});

test.each([
  ['+86', '13812345678', true],
  ['+86', '138 1234 5678', false],
  ['+86', '12812345678', false],
  ['+852', '91234567', true],
  ['+852', '21234567', false], // a landline can't receive text messages
  ['+886', '0912345678', true],
])('%s %s is a valid mobile number: %p', (countryCode, phone, passes) => {
  expect(isValidPhoneForCountry(countryCode, phone)).toBe(passes);
});

test.each([
  ['{"countryCode":"+852","phone":"91234567"}', { countryCode: '+852', phone: '91234567' }],
  ['{"countryCode":"+1","phone":"91234567"}', { countryCode: '+86', phone: '91234567' }],
  ['{"countryCode":"+86","phone":""}', null],
  ['{"phone"', null],
])('loads the stored number %s as %j', async (stored, cached) => {
  await AppStorage.setItem(STORAGE_KEYS.AUTH_LAST_PHONE, stored);
  expect(await loadCachedPhone()).toEqual(cached);
});
