import {
  ownValue,
  toBoolean,
  toFiniteNumberOrNull,
  toNonNegativeInteger,
  toPositiveIntegerOrNull,
  toStringArrayOrUndefined,
} from './values';

test('ignores inherited names in a table', () => {
  const labels = { text: '文字' };
  expect(ownValue(labels, 'text')).toBe('文字');
  expect(ownValue(labels, 'constructor')).toBeUndefined();
  expect(ownValue(labels, undefined)).toBeUndefined();
});

test.each([
  ['', 0],
  [' 12 ', 12],
  ['-1.5e2', -150],
  ['abc', null],
  ['Infinity', null],
  [true, 1],
  [null, null],
  [[], null],
  [['7'], null],
  [new Date(5), null],
])('converts %p to the number %p', (value, number) => {
  expect(toFiniteNumberOrNull(value)).toBe(number);
});

test.each([
  [2.5, null, 2],
  ['3', 3, 3],
  [0, null, 0],
  [-3, null, 0],
  ['abc', null, 0],
])('converts %p to positive %p and non-negative %p', (value, positive, nonNegative) => {
  expect(toPositiveIntegerOrNull(value)).toBe(positive);
  expect(toNonNegativeInteger(value)).toBe(nonNegative);
});

test.each([
  [' YES ', true],
  ['on', true],
  ['enabled', false],
  ['false', false],
  [1, true],
  [0, false],
  [undefined, false],
])('converts %p to the flag %p', (value, flag) => {
  expect(toBoolean(value)).toBe(flag);
});

test.each([
  [
    ['  ', 7, null, ' 甲 '],
    ['7', '甲'],
  ],
  [' 甲 ', ['甲']],
  [['', ' '], undefined],
  ['  ', undefined],
  [7, undefined],
])('converts %p to the texts %p', (value, texts) => {
  expect(toStringArrayOrUndefined(value)).toEqual(texts);
});
