import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { getUrlPathExtension } from '@/shared/media/object-path';
import type { EditedImage, ImageEdit, ImageSize } from './imageRecords';

/**
 * An image of this size takes 160 MB once decoded. Some phones take photos five times as large,
 * which would crash the app.
 */
const MAX_PIXELS = 40_000_000;
/** The maximum side length of the small copy from which an image's proportions are read. */
const PROBE_SIDE = 256;
/** Formats that support transparency, which a JPEG would show in black. */
const TRANSPARENT_FORMATS = ['png', 'webp', 'gif'];
const WEBP_MAX_SIDE = 16383;

/**
 * Returns the size of the upright image. Huge images are scaled down first. `crop` in `editImage`
 * refers to this size.
 */
export async function measureImage(uri: string): Promise<ImageSize> {
  return measureWithin(uri, await findBounds(uri));
}

/** Crops, then scales, then saves the result as a new file. */
export async function editImage(
  uri: string,
  { crop, width, quality }: ImageEdit,
): Promise<EditedImage> {
  const bounds = await findBounds(uri);
  const context = ImageManipulator.manipulate(uri, bounds);
  try {
    if (crop) context.crop(crop);
    if (width) {
      const { maxWidth } = crop ? boundsOf(crop) : bounds;
      context.resize({ width: Math.min(width, maxWidth) } as ImageSize); // keeps the proportions
    }
    const picture = await context.renderAsync();
    try {
      const isWebp =
        TRANSPARENT_FORMATS.includes(getUrlPathExtension(uri) ?? '') &&
        Math.max(picture.width, picture.height) <= WEBP_MAX_SIDE;
      const format = isWebp ? SaveFormat.WEBP : SaveFormat.JPEG;
      const saved = await picture.saveAsync({ format, compress: quality });
      return { uri: saved.uri, width: saved.width, height: saved.height };
    } finally {
      picture.release();
    }
  } finally {
    context.release();
  }
}

type Bounds = { maxWidth: number; maxHeight: number };

async function findBounds(uri: string): Promise<Bounds> {
  return boundsOf(await measureWithin(uri, { maxWidth: PROBE_SIDE, maxHeight: PROBE_SIDE }));
}

/** Returns a size with the same proportions and about `MAX_PIXELS` pixels. */
function boundsOf({ width, height }: ImageSize): Bounds {
  const ratio = width / height;
  return {
    maxWidth: Math.ceil(Math.sqrt(MAX_PIXELS * ratio)),
    maxHeight: Math.ceil(Math.sqrt(MAX_PIXELS / ratio)),
  };
}

async function measureWithin(uri: string, bounds: Bounds): Promise<ImageSize> {
  const context = ImageManipulator.manipulate(uri, bounds);
  try {
    const picture = await context.renderAsync();
    const size = { width: picture.width, height: picture.height };
    picture.release();
    return size;
  } finally {
    context.release();
  }
}
