import {
  appendMomentsPickedMedia,
  canAddMoreMomentsMedia,
  resolveMomentsPickerOptions,
} from './momentsMedia';

jest.mock('@/features/media/picker/mediaPickerAssetToUploadBody', () => ({
  mediaPickerAssetToUploadBody: async ({ uri }: { uri: string }) => ({ uri }),
}));

/** "i" stands for an image, "v" for a video. */
const assets = (kinds: string) =>
  [...kinds].map((kind, index) => ({
    uri: `${kind}${index}`,
    type: kind === 'v' ? ('video' as const) : ('image' as const),
    width: 1,
    height: 1,
  }));
const add = (selected: string, picked: string) =>
  appendMomentsPickedMedia({
    existing: selected ? appendMomentsPickedMedia({ existing: [], picked: assets(selected) }) : [],
    picked: assets(picked),
  });

test.each([
  ['', '', '未选择媒体'],
  ['', 'iv', '图片和视频不能同时选择'],
  ['', 'vv', '最多只能选择 1 个视频'],
  ['v', 'i', '已有视频时不能再添加图片'],
  ['iiiiiii', 'iii', '最多只能选择 9 张图片'],
])('with "%s" selected, rejects "%s"', (selected, picked, text) => {
  expect(() => add(selected, picked)).toThrow(text);
});

test.each([
  ['iiiiiii', 'ii', 9, false],
  ['i', 'i', 2, true],
  // A video replaces the selected images.
  ['ii', 'v', 1, false],
])('with "%s" selected, accepts "%s"', (selected, picked, count, canAddMore) => {
  const media = add(selected, picked);
  expect(media).toHaveLength(count);
  expect(canAddMoreMomentsMedia(media)).toBe(canAddMore);
});

test('the picker offers only media that can still be added', () => {
  expect(resolveMomentsPickerOptions([])).toEqual({
    mediaTypes: ['images', 'videos'],
    selectionLimit: 9,
  });
  expect(resolveMomentsPickerOptions(add('', 'iiiiiii'))).toEqual({
    mediaTypes: ['images'],
    selectionLimit: 2,
  });
  expect(() => resolveMomentsPickerOptions(add('', 'v'))).toThrow('已有视频时不能再选择媒体');
});
