import {
  getChangingYaoValues,
  stringifyHexagramResult,
  yaoValuesToYinYangValues,
} from './hexagrams';

test('old lines change into their opposite, and young lines stay', () => {
  const lines = [6, 7, 8, 9, 7, 8];
  expect(yaoValuesToYinYangValues(lines)).toEqual(['YIN', 'YANG', 'YIN', 'YANG', 'YANG', 'YIN']);
  expect(getChangingYaoValues(lines)).toEqual([7, 7, 8, 8, 7, 8]);
  expect(getChangingYaoValues([7, 8, 7, 8, 7, 8])).toBeUndefined();
  const unknownLine: number = 5;
  expect(() => yaoValuesToYinYangValues([7, unknownLine])).toThrow('Invalid yao value');
});

test('the JSON of a hexagram pair contains only known fields, in a fixed order', () => {
  const row = { id: 1, hexagramImage: null, yaoValues: [7, 7, 7, 7, 7, 7], chineseName: '乾' };
  const text = stringifyHexagramResult({ primaryHexagram: row, changingHexagram: null });
  const { id, ...info } = row;
  expect(JSON.parse(text)).toEqual({ primaryHexagram: info });
  expect(text.match(/\w+(?=":)/g)).toEqual([
    'primaryHexagram',
    'chineseName',
    'yaoValues',
    'hexagramImage',
  ]);
  expect(stringifyHexagramResult({})).toBe('{}');
});
