import { checkNewestPost } from './checkNewestPost';

test.each([
  ['a shown one', 'a', { isShown: true, scrollY: 0 }, 'upToDate'],
  ['none', null, { isShown: false, scrollY: 0 }, 'upToDate'],
  ['a new one, near the top', 'b', { isShown: false, scrollY: 480 }, 'reload'],
  ['a new one, further down', 'b', { isShown: false, scrollY: 481 }, 'offer'],
  [
    'one that was missing after a reload',
    'b',
    { isShown: false, reloadedFor: 'b', scrollY: 0 },
    'ignore',
  ],
] as const)('decides what to do with the newest post: %s', (_case, head, place, expected) => {
  expect(checkNewestPost(head, place)).toBe(expected);
});
