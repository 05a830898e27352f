import { resolveTextInsertionAtSelection } from './resolveTextInsertionAtSelection';

test.each([
  ['abc', { start: 1, end: 2 }, 'a（）c', 2],
  ['abc', { start: 9, end: 9 }, 'abc（）', 4],
  ['abc', { start: 2, end: 1 }, 'ab（）c', 3],
])('inserts brackets into "%s" at %j', (value, selection, text, cursor) => {
  expect(
    resolveTextInsertionAtSelection({ value, selection, insertedText: '（）', cursorOffset: 1 }),
  ).toEqual({ value: text, selection: { start: cursor, end: cursor } });
});
