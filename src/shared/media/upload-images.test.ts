import { isUploadImageMime } from './upload-images';

test.each([
  ['image/heif', true],
  ['image/jpg', false],
  ['IMAGE/PNG', false],
  ['image/png; q=1', false],
])('%s can be uploaded as an image: %s', (mime, expected) => {
  expect(isUploadImageMime(mime)).toBe(expected);
});
