import { decodePlainText, isPlainTextFile } from './plain-text-file';

test.each([
  ['设定.TXT', 'application/octet-stream', true],
  ['人物.csv', ' Text/CSV', true],
  ['头像.png', 'image/png', false],
  ['txt', undefined, false],
])('"%s" of type %s counts as plain text: %s', (name, mimeType, expected) => {
  expect(isPlainTextFile({ name, mimeType })).toBe(expected);
});

const decode = (bytes: readonly number[]) =>
  decodePlainText(async (encoding) =>
    new TextDecoder(encoding, { ignoreBOM: true }).decode(Uint8Array.from(bytes)),
  );
const utf8 = (text: string) => [...new TextEncoder().encode(text)];

test.each([
  [
    'UTF-8 that contains a replacement character',
    utf8('她住在江边的旧书店里\uFFFD，话不多'),
    '她住在江边的旧书店里\uFFFD，话不多',
  ],
  [
    'UTF-8 that ends within a character',
    utf8('她住在江边的旧书店里').slice(0, -1),
    '她住在江边的旧书店\uFFFD',
  ],
  ['GB18030', [0xc4, 0xe3, 0xba, 0xc3, 0xa3, 0xac, 0x4c, 0x0a], '你好，L\n'],
  ['UTF-16 with a BOM', [0xff, 0xfe, 0x60, 0x4f, 0x7d, 0x59, 0x87, 0x65], '\uFEFF你好文'],
  ['Big5', [0xa7, 0x41, 0xa6, 0x6e, 0xa1, 0x41, 0xa7, 0xda], null],
  ['a picture', [0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a, 0, 0, 0, 0x0d], null],
  ['a binary file with only ASCII bytes', [0x4d, 0x5a, 0, 0x03], null],
])("returns the text of %s, or null if the encoding isn't detected", async (_, bytes, text) => {
  expect(await decode(bytes)).toBe(text);
});
