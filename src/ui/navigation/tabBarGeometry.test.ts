import { getTabBarBottomPadding } from './tabBarGeometry';

test.each([
  ['no inset', 0, 0],
  ['a gesture line', 24, 12],
  ['a high gesture line', 34, 19],
  ['three buttons', 48, 48],
])('pads the tab bar for %s', (_, inset, padding) => {
  expect(getTabBarBottomPadding(inset)).toBe(padding);
});
