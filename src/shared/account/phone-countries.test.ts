import { normalizePhoneCountryCode } from './phone-countries';

test.each([
  ['+852', '+852'],
  ['+1', '+86'],
  ['CN', '+86'],
  [undefined, '+86'],
])('normalises the dial code %j to %s', (value, dialCode) => {
  expect(normalizePhoneCountryCode(value)).toBe(dialCode);
});
