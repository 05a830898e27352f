import { sharedConfig } from '@/shared/config/settings';
import { AssetImagePreset, UrlMaker } from './url-maker';

const EXTERNAL_URL = 'https://pictures.example/a.png';

beforeEach(() => {
  jest.replaceProperty(sharedConfig, 'cdnUrl', 'https://media.example/');
});

test.each([
  ['covers/a.png', 'https://media.example/covers/a.png'],
  [EXTERNAL_URL, EXTERNAL_URL],
  [' ', ''],
  [undefined, ''],
])('builds the address of %j', (path, address) => {
  expect(UrlMaker.asset(path)).toBe(address);
  expect(UrlMaker.assetOrLocalUri(path)).toBe(address);
  expect(UrlMaker.assetImage(path, AssetImagePreset.Original)).toBe(address);
});

test('throws for a malformed path, even where local addresses are accepted', () => {
  expect(() => UrlMaker.asset('/a.png')).toThrow('OSS 资源路径不能是绝对地址');
  expect(() => UrlMaker.assetOrLocalUri('a/../b.png')).toThrow('OSS 资源路径不合法');
});

test('a file on the device keeps its address', () => {
  expect(UrlMaker.assetOrLocalUri(' FILE:///cache/a.png ')).toBe('FILE:///cache/a.png');
});

test.each([
  [
    'covers/a.png',
    undefined,
    'covers/a.png?x-oss-process=image/resize,w_600,m_lfit/quality,q_80/format,webp',
  ],
  [
    'covers/b.GIF',
    AssetImagePreset.MobileAvatar,
    'covers/b.GIF?x-oss-process=image/resize,w_200,m_lfit/quality,q_85',
  ],
])('builds the thumbnail address of %s', (path, preset, expected) => {
  expect(UrlMaker.assetImage(path, preset)).toBe(`https://media.example/${expected}`);
});

test('never processes external images', () => {
  expect(UrlMaker.assetImage(EXTERNAL_URL)).toBe(EXTERNAL_URL);
});
