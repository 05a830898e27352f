import type { PostRecord } from '@/shared/social/post';
import { compareFeed } from './compareFeed';

const feed = (text: string) =>
  [...text].map((letter) => ({
    confession_id: letter.toLowerCase(),
    content: letter,
  })) as PostRecord[];

test.each([
  ['nothing new', 'abc', 'abc', '', ''],
  ['a changed and a deleted post', 'abc', 'Acd', 'b', 'a'],
  ['a new post pushes the last one off', 'abc', 'xab', '', ''],
  ['a short answer is the whole feed', 'abc', 'b', 'ac', ''],
  ['a full page of new posts tells nothing', 'abc', 'xyz', '', ''],
])('%s', (_case, held, answer, gone, changed) => {
  const found = compareFeed(feed(held), { items: feed(answer), pageSize: 3 });
  expect([...found.gone].join('')).toBe(gone);
  expect([...found.changed.keys()].join('')).toBe(changed);
});
