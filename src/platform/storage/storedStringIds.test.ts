import { AppStorage } from './AppStorage';
import { getStoredStringIds, markStoredStringIds } from './storedStringIds';

const KEY = 'readAnnouncementIds';
const ids = async () => [...(await getStoredStringIds(KEY))];

beforeEach(() => AppStorage.clear());

test('keeps all ids of overlapping updates, and drops the oldest ones first', async () => {
  await Promise.all([markStoredStringIds(KEY, ['a', 'b']), markStoredStringIds(KEY, ['c', 'a'])]);
  expect(await ids()).toEqual(['a', 'b', 'c']);
  await markStoredStringIds(KEY, ['d'], 3);
  expect(await ids()).toEqual(['b', 'c', 'd']);
});

test.each(['{}', '["a",1]', '["a"'])('the damaged list %s counts as empty', async (stored) => {
  jest.spyOn(console, 'warn').mockImplementation();
  await AppStorage.setItem(KEY, stored);
  expect(await ids()).toEqual([]);
  await markStoredStringIds(KEY, ['b']);
  expect(await ids()).toEqual(['b']);
});
