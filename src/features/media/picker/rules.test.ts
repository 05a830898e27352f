import { buildVideoUploadMime } from './buildMediaUploadBody';
import { computeCenterCropRect } from './computeCenterCropRect';
import type { AspectRatio } from './types';
import { normalizeMediaPickerUrlInput, resolveMediaPickerUrlMediaType } from './urlRows';

jest.mock('@/platform/device/imageEditor');

test.each<[number, number, AspectRatio, number[]]>([
  [4000, 3000, [1, 1], [500, 0, 3000, 3000]],
  [1000, 1000, [3, 4], [125, 0, 750, 1000]],
  [1080, 1920, [9, 16], [0, 0, 1080, 1920]],
  [300, 1001, [1, 1], [0, 351, 300, 300]],
])('crops the centre of %i x %i to %j', (width, height, aspect, [originX, originY, ...size]) => {
  expect(computeCenterCropRect(width, height, aspect)).toEqual({
    originX,
    originY,
    width: size[0],
    height: size[1],
  });
});

test.each([
  ['IMG_1.MOV', 'video/quicktime'],
  ['clip.webm', 'video/webm'],
  ['a.constructor', 'video/mp4'],
  ['clip', 'video/mp4'],
])('uploads the video "%s" as %s', (name, mime) => {
  expect(buildVideoUploadMime(name)).toBe(mime);
});

test("derives a link's media type from its URL, within the types that the pick allows", () => {
  expect(normalizeMediaPickerUrlInput(' HTTPS://a.cn/Clip.MP4 ')).toBe('HTTPS://a.cn/Clip.MP4');
  expect(normalizeMediaPickerUrlInput('a.cn/1.png')).toBeNull();
  expect(normalizeMediaPickerUrlInput('javascript:https://a.cn')).toBeNull();

  const clip = 'https://a.cn/clip.MP4?x=1.png';
  expect(resolveMediaPickerUrlMediaType(clip, ['photo'])).toBe('image');
  expect(resolveMediaPickerUrlMediaType(clip, ['photo', 'video'])).toBe('video');
  expect(resolveMediaPickerUrlMediaType('https://a.cn/x', ['video', 'photo'])).toBe('video');
});
