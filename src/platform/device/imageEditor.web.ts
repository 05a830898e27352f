import type { EditedImage, ImageEdit, ImageSize } from './imageTypes';

/** Returns the size of the upright image. `crop` in `editImage` refers to this size. */
export async function measureImage(uri: string): Promise<ImageSize> {
  const picture = await decode(uri);
  const size = { width: picture.width, height: picture.height };
  picture.close();
  return size;
}

/** Crops, then scales, then saves the result as a JPEG blob. */
export async function editImage(
  uri: string,
  { crop, width, quality }: ImageEdit,
): Promise<EditedImage> {
  const picture = await decode(uri);
  const part = crop ?? { originX: 0, originY: 0, width: picture.width, height: picture.height };
  const size = width
    ? { width, height: Math.max(1, Math.round((part.height / part.width) * width)) }
    : { width: part.width, height: part.height };
  const canvas = new OffscreenCanvas(size.width, size.height);
  const context = canvas.getContext('2d');
  if (!context) throw new Error('the browser has no canvas');
  context.imageSmoothingQuality = 'high';
  // A JPEG would show transparent areas in black.
  context.fillStyle = '#FFFFFF';
  context.fillRect(0, 0, size.width, size.height);
  context.drawImage(
    picture,
    part.originX,
    part.originY,
    part.width,
    part.height,
    0,
    0,
    size.width,
    size.height,
  );
  picture.close();
  const blob = await canvas.convertToBlob({ type: 'image/jpeg', quality });
  return { uri: URL.createObjectURL(blob), ...size };
}

async function decode(uri: string): Promise<ImageBitmap> {
  const response = await fetch(uri);
  if (!response.ok) throw new Error(`fetch image failed: ${response.status}`);
  return createImageBitmap(await response.blob());
}
