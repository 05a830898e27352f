import { validateEmailAccount } from './email';

test.each([
  ['lin.xiaoman+lumo@mail.example.com', true],
  ["o'neil_7@ex-ample.cn", true],
  ['lin@localhost', false],
  ['lin..man@example.com', false],
  ['.lin@example.com', false],
  ['lin@-example.com', false],
  ['lin man@example.com', false],
  ['林@example.com', false],
  ['lin@example.com\n', false],
])('validating the e-mail address %j returns %s', (text, expected) => {
  expect(validateEmailAccount(text)).toBe(expected);
});
