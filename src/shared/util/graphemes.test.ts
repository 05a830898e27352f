import { segmentGraphemes } from './graphemes';

test('splits a text into the characters that a reader sees', () => {
  const family = '👨\u200d👩\u200d👧';
  const flags = ['🇨🇳', '🇯🇵', '🏴\u{e0067}\u{e0062}\u{e0065}\u{e006e}\u{e0067}\u{e007f}'];
  const characters = [
    '鲸',
    'e\u0301',
    '👍🏽',
    '1\ufe0f\u20e3',
    family,
    ...flags,
    '\r\n',
    '\n',
    '好',
  ];
  expect(segmentGraphemes(characters.join(''))).toEqual(characters);
  expect(segmentGraphemes('')).toEqual([]);
});
