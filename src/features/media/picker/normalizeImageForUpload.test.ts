import { ImageManipulator } from 'expo-image-manipulator';
import { normalizeImageForUpload } from './normalizeImageForUpload';

jest.mock('expo-image-manipulator', () => ({
  SaveFormat: { JPEG: 'jpeg', WEBP: 'webp' },
  ImageManipulator: { manipulate: jest.fn() },
}));

/** Fakes the phone's image editor for an image with the given proportions. */
function fakeImageEditor(heightToWidthRatio: number) {
  let width = 1080;
  const picture = () => ({
    width,
    height: width * heightToWidthRatio,
    release: () => {},
    saveAsync: async ({ format }: { format: string }) => ({ uri: `file:///edited.${format}` }),
  });
  const context = {
    resize: (size: { width: number }) => {
      width = size.width;
    },
    renderAsync: async () => {
      // The limit of some phones' graphics memory.
      if (picture().height > 8192) throw new Error('failed to allocate a hardware Bitmap');
      return picture();
    },
    release: () => {},
  };
  jest.mocked(ImageManipulator.manipulate).mockImplementation((_uri, bounds) => {
    const { maxWidth = 1080, maxHeight = Infinity } = bounds ?? {};
    width = Math.min(1080, maxWidth, maxHeight / heightToWidthRatio);
    return context as never;
  });
}

test.each([
  ['file:///DCIM/photo.JPG', 1, 'image.jpg', 'image/jpeg'],
  ['content://media/1', 1, 'image.jpg', 'image/jpeg'],
  ['file:///Pictures/sticker.PNG', 1, 'image.webp', 'image/webp'],
  ['file:///Pictures/wave.gif', 1, 'image.webp', 'image/webp'],
  ['file:///Screenshots/long.png', 15, 'image.webp', 'image/webp'],
])('sends %s, %i times as high as wide, as %s', async (uri, heightToWidthRatio, name, type) => {
  fakeImageEditor(heightToWidthRatio);
  expect(await normalizeImageForUpload(uri)).toMatchObject({ name, type });
});
