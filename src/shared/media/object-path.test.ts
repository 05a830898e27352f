import { assertOssRelativePath, getUrlPathExtension, validOssRelativePath } from './object-path';

test.each(['covers/a.png', 'a%20b/图.png', 'a..b/c'])(
  'accepts the object path %s unchanged',
  (path) => {
    expect(assertOssRelativePath(path)).toBe(path);
    expect(validOssRelativePath(path)).toBe(path);
  },
);

const ABSOLUTE = 'OSS 资源路径不能是绝对地址';
const INVALID = 'OSS 资源路径不合法';

test.each([
  ['/a.png', ABSOLUTE],
  [' /a.png', ABSOLUTE],
  ['FILE:a.png', ABSOLUTE],
  ['', INVALID],
  [' a.png', INVALID],
  ['a.png\u3000', INVALID],
  ['a//b.png', INVALID],
  ['a/', INVALID],
  ['a/./b.png', INVALID],
  ['a/../b.png', INVALID],
  ['a/%2e%2E/b.png', INVALID],
  ['a%2Fb.png', INVALID],
  ['a%5Cb.png', INVALID],
  ['a\\b.png', INVALID],
  ['a/b.png?x=1', INVALID],
  ['a/b.png#x', INVALID],
  ['a/%zz.png', INVALID],
])('rejects the object path %j', (path, message) => {
  expect(() => assertOssRelativePath(path)).toThrow(new Error(message));
  expect(validOssRelativePath(path)).toBe('');
});

test.each([
  ['https://media.example/v/clip.MP4?t=1', 'mp4'],
  ['covers/a.b/c.png?v=a.gif', 'png'],
  ['.hidden', null],
  ['noext', null],
  ['https://media.example', null],
  ['a.b/noext', null],
  [undefined, null],
])('the extension of %j is %j', (value, extension) => {
  expect(getUrlPathExtension(value)).toBe(extension);
});
