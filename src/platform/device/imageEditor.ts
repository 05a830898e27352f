import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { getUrlPathExtension } from '@/shared/media/object-path';
import type { EditedImage, ImageEdit, ImageSize } from './imageRecords';

/** 160 MB once decoded. Some phones take photos of five times that, which no app survives. */
const MAX_PIXELS = 40_000_000;
/** Enough to know a picture's proportions. */
const GLANCE_SIDE = 256;
/** Formats that know transparency, which a JPEG shows as black. */
const TRANSPARENT_FORMATS = ['png', 'webp', 'gif'];
const WEBP_MAX_SIDE = 16383;

/** The size in which `editImage` sees the picture: turned upright, whatever way it was taken. */
export async function measureImage(uri: string): Promise<ImageSize> {
  return measureWithin(uri, await findBounds(uri));
}

/** Cuts, then scales, then stores the result as a new file: a WebP if it may be transparent. */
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
      context.resize({ width: Math.min(width, maxWidth) } as ImageSize); // the height follows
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
  return boundsOf(await measureWithin(uri, { maxWidth: GLANCE_SIDE, maxHeight: GLANCE_SIDE }));
}

/** The box of the same proportions that holds `MAX_PIXELS`. */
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
