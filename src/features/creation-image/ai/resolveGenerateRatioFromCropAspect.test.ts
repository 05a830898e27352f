import { resolveGenerateRatioFromCropAspect } from './resolveGenerateRatioFromCropAspect';

test.each([
  [{ width: 1080, height: 1920 }, '9:16'],
  [{ width: 4, height: 3 }, '4:3'],
  [{ width: 2, height: 3 }, undefined],
  [{ width: 0.4, height: 0 }, '1:1'],
  [null, undefined],
])('the image ratio for the crop aspect %j is %s', (aspect, ratio) => {
  expect(resolveGenerateRatioFromCropAspect(aspect)).toBe(ratio);
});
