import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { getUrlPathExtension } from '@/shared/media/object-path';
import type { EditedImage, ImageEdit, ImageSize } from './imageTypes';

/**
 * An image of this size takes 160 MB once decoded. Some phones take photos five times as large,
 * which would crash the app.
 */
const MAX_PIXELS = 40_000_000;
/** Android decodes images into graphics memory, where a longer side fails on some phones. */
const MAX_SIDE = 8000;
/** The maximum side length of the small copy from which an image's proportions are read. */
const PROBE_SIDE = 256;
/** Formats that support transparency, which a JPEG would show in black. */
const TRANSPARENT_FORMATS = ['png', 'webp', 'gif'];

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
  // Without a crop, the image is decoded at its final size, which takes far less memory.
  if (width && !crop) bounds.maxWidth = Math.min(width, bounds.maxWidth);
  const context = ImageManipulator.manipulate(uri, bounds);
  try {
    if (crop) context.crop(crop);
    const { maxWidth } = crop ? boundsOf(crop) : bounds;
    // A long screenshot stays narrower, because it would be too high at this width.
    if (width && width <= maxWidth) context.resize({ width } as ImageSize); // keeps the proportions
    const picture = await context.renderAsync();
    try {
      const isTransparent = TRANSPARENT_FORMATS.includes(getUrlPathExtension(uri) ?? '');
      const format = isTransparent ? SaveFormat.WEBP : SaveFormat.JPEG;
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

/** Returns the largest allowed size with the same proportions. */
function boundsOf({ width, height }: ImageSize): Bounds {
  const scale = Math.min(
    Math.sqrt(MAX_PIXELS / (width * height)),
    MAX_SIDE / Math.max(width, height),
  );
  return { maxWidth: Math.ceil(width * scale), maxHeight: Math.ceil(height * scale) };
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
