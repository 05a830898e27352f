import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import type { EditedImage, ImageEdit, ImageSize } from './imageRecords';

/** 160 MB once decoded. Some phones take photos of five times that, which no app survives. */
const MAX_PIXELS = 40_000_000;
/** Enough to know a picture's proportions. */
const GLANCE_SIDE = 256;

/** The size in which `editImage` sees the picture: turned upright, whatever way it was taken. */
export async function measureImage(uri: string): Promise<ImageSize> {
  return measureWithin(uri, await findBounds(uri));
}

/** Cuts, then scales, then stores the result as a new JPEG file. */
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
      const saved = await picture.saveAsync({ format: SaveFormat.JPEG, compress: quality });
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
