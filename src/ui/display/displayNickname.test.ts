import { displayNickname } from './displayNickname';

test.each([
  ['林深', '林深'],
  ['[DELETED|ID=7]林深', 'Deleted User'],
  ['', 'Anonymous'],
  [{ first: '林' }, 'Anonymous'],
])('the nickname %j is shown as "%s"', (nickname, shown) => {
  expect(displayNickname(nickname as string)).toBe(shown);
});
