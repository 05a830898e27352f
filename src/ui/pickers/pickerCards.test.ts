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
  ['keeps the last one selected', ['a'], 'a', null],
  ['selects the first one', [], 'a', ['a']],
  ['adds a new one at the end', ['b'], 'a', ['b', 'a']],
  ['adds no more than allowed', ['b', 'a'], 'c', null],
  ['deselects a selected one', ['b', 'a'], 'b', ['a']],
])('tapping a card: %s', (_name, selected, pressed, expected) => {
  expect(toggleSelection(selected, pressed, { minSelection: 1, maxSelection: 2 })).toEqual(
    expected,
  );
});
