import { normalizePhoneCountryCode } from './phone-countries';

test.each([
  ['+852', '+852'],
  ['+1', '+86'],
  ['CN', '+86'],
  [undefined, '+86'],
])('dial code %j is taken as %s', (value, dialCode) => {
  expect(normalizePhoneCountryCode(value)).toBe(dialCode);
});
