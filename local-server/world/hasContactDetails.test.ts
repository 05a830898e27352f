import { hasContactDetails } from './hasContactDetails';

test.each([
  ['加一下微信', true],
  ['加我的QQ', true],
  ['我的微信号是lin2024', true],
  ['加了微信以后没说过话', false],
  ['微信读书 2024年', false],
])('whether "%s" contains contact details: %s', (text, expected) => {
  expect(hasContactDetails(text)).toBe(expected);
});
