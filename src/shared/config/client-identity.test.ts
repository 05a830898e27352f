import { parseClientPlatform } from './client-identity';

test.each([
  [' android ', 'android'],
  ['x'.repeat(50), 'x'.repeat(40)],
  ['  ', null],
  [7, null],
])('parses the client platform %p as %p', (value, platform) => {
  expect(parseClientPlatform(value)).toBe(platform);
});
