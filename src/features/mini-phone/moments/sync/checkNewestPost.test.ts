import { checkNewestPost } from './checkNewestPost';

test.each([
  ['a post that is in the list', 'a', { isShown: true, scrollY: 0 }, 'upToDate'],
  ['an empty feed', null, { isShown: false, scrollY: 0 }, 'upToDate'],
  ['a new post while the list is near the top', 'b', { isShown: false, scrollY: 480 }, 'reload'],
  ['a new post while the list is further down', 'b', { isShown: false, scrollY: 481 }, 'offer'],
  [
    'a post that a reload did not show',
    'b',
    { isShown: false, reloadedFor: 'b', scrollY: 0 },
    'ignore',
  ],
] as const)('decides what to do about %s', (_case, newestPostId, feed, expected) => {
  expect(checkNewestPost(newestPostId, feed)).toBe(expected);
});
