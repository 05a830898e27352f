import { displayNickname } from './displayNickname';

test.each([
  ['林深', '林深'],
  ['', 'Anonymous'],
  [{ first: '林' }, 'Anonymous'],
])('the nickname %j is shown as "%s"', (nickname, shown) => {
  expect(displayNickname(nickname as string)).toBe(shown);
});
