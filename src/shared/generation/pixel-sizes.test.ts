import type { LlmVideoResolution } from './media-params';
import {
  pickNearestVideoResolution,
  resolveImagePixelSize,
  resolveVideoPixelSize,
} from './pixel-sizes';

test.each([
  [resolveImagePixelSize, '1K', '9:16', 720, 1280],
  [resolveImagePixelSize, '3K', '16:9', 2048, 1152],
  [resolveImagePixelSize, '2K', ' 2.35 : 1', 1920, 817],
  [resolveVideoPixelSize, '480P', '16:9', 854, 480],
  [resolveVideoPixelSize, '480P', '3:4', 641, 854],
  [resolveVideoPixelSize, '4K', '1:1', 3840, 3840],
])('%p: %s at %s is %i by %i', (resolve, resolution, ratio, width, height) => {
  expect(resolve({ resolution, ratio })).toEqual({ width, height });
});

test.each(['16:9:1', '16', '16:', '0:9', '16:-9', '宽:高', 'Infinity:1'])(
  'rejects the ratio "%s"',
  (ratio) => {
    expect(() => resolveImagePixelSize({ resolution: '1K', ratio })).toThrow(
      `无效画面比例：${ratio}`,
    );
  },
);

test('reports a resolution of the other media kind before an invalid ratio', () => {
  const ratio = '';
  expect(() => resolveImagePixelSize({ resolution: '4K', ratio })).toThrow('未知生图分辨率档：4K');
  expect(() => resolveVideoPixelSize({ resolution: '3K', ratio })).toThrow(
    '未知生视频分辨率档：3K',
  );
});

test.each<[string, LlmVideoResolution[], string]>([
  ['720P', ['480P', '720P'], '720P'],
  ['1080P', ['480P', '720P'], '720P'],
  ['720P', ['1080P', '480P'], '480P'],
  ['8K', ['1080P', '4K'], '1080P'],
])('for %s, a model that supports %j uses %s', (resolution, allowed, picked) => {
  const wanted = resolution as LlmVideoResolution;
  expect(pickNearestVideoResolution({ resolution: wanted, allowed })).toBe(picked);
});

test('rejects a model without any resolution', () => {
  expect(() => pickNearestVideoResolution({ resolution: '720P', allowed: [] })).toThrow(
    '视频分辨率候选为空',
  );
});
