import { parseClientPlatform } from './client-identity';

test.each([
  [' android ', 'android'],
  ['x'.repeat(50), 'x'.repeat(40)],
  ['  ', null],
  [7, null],
])('the client platform %p is read as %p', (value, platform) => {
  expect(parseClientPlatform(value)).toBe(platform);
});
