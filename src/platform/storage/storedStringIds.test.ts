import { AppStorage } from './AppStorage';
import { getStoredStringIds, markStoredStringIds } from './storedStringIds';

const KEY = 'readAnnouncementIds';
const ids = async () => [...(await getStoredStringIds(KEY))];

beforeEach(() => AppStorage.clear());

test('overlapping updates lose no id; an id keeps its place and the oldest go first', async () => {
  await Promise.all([markStoredStringIds(KEY, ['a', 'b']), markStoredStringIds(KEY, ['c', 'a'])]);
  expect(await ids()).toEqual(['a', 'b', 'c']);
  await markStoredStringIds(KEY, ['d'], 3);
  expect(await ids()).toEqual(['b', 'c', 'd']);
});

test.each([
  ['{}', '本地 ID 集合数据损坏'],
  ['["a",1]', '本地 ID 集合含非字符串'],
])('damaged ids %s are reported and left alone', async (stored, error) => {
  await AppStorage.setItem(KEY, stored);
  await expect(markStoredStringIds(KEY, ['b'])).rejects.toThrow(`${error}: ${KEY}`);
  expect(await AppStorage.getItem(KEY)).toBe(stored);
  await AppStorage.removeItem(KEY);
  await markStoredStringIds(KEY, ['b']);
  expect(await ids()).toEqual(['b']);
});
