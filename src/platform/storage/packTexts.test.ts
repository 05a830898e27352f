import { packTexts, unpackTexts } from './packTexts';

const long = '雨下了一整夜。'.repeat(20);

test.each([
  ['many versions', { draft: { text: long }, saved: { text: long }, aside: [{ text: long }] }],
  ['texts that look like references', ['#0', '#', `#${long}`, '第一行\n第二行', '']],
  ['values other than texts', { opening: 1, voice: null, isReset: false, nothing: [] }],
])('%s can be packed and unpacked without a change', (_, value) => {
  expect(unpackTexts(packTexts(value))).toEqual(value);
  expect(unpackTexts(JSON.stringify(value))).toEqual(value);
});

test('stores a repeated text only once', () => {
  const { length } = packTexts([long]);
  expect(packTexts(Array(10).fill(long)).length).toBeLessThan(length + 100);
});
