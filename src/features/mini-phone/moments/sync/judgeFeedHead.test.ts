import { judgeFeedHead } from './judgeFeedHead';

test.each([
  ['the shown one', 'a', { shownHead: 'a', scrollY: 0 }, 'upToDate'],
  ['none', null, { shownHead: 'a', scrollY: 0 }, 'upToDate'],
  ['a new one, near the top', 'b', { shownHead: 'a', scrollY: 480 }, 'reload'],
  ['a new one, further down', 'b', { shownHead: 'a', scrollY: 481 }, 'offer'],
  ['the first one of an empty feed', 'b', { scrollY: 0 }, 'reload'],
  [
    'one that a reload did not bring',
    'b',
    { shownHead: 'a', reloadedFor: 'b', scrollY: 0 },
    'ignore',
  ],
] as const)('the newest post is %s', (_case, head, place, expected) => {
  expect(judgeFeedHead(head, place)).toBe(expected);
});
