import { computeGridCardWidth, toggleSelection } from './pickerCards';

test.each([
  [335, 3, 103],
  [335, 2, 161],
  [0, 3, 0],
  [335, 0, 0],
])('a grid of width %i with %i columns has cards of width %i', (width, columns, card) => {
  expect(computeGridCardWidth(width, columns)).toBe(card);
});

test.each([
  ['the last one stays', ['a'], 'a', null],
  ['the first is taken', [], 'a', ['a']],
  ['a new one goes to the end', ['b'], 'a', ['b', 'a']],
  ['no more than allowed', ['b', 'a'], 'c', null],
  ['one may go', ['b', 'a'], 'b', ['a']],
])('tapping a card: %s', (_name, selected, pressed, expected) => {
  expect(toggleSelection(selected, pressed, { minSelection: 1, maxSelection: 2 })).toEqual(
    expected,
  );
});
