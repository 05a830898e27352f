export type ImageSize = { width: number; height: number };

/** A part of a picture, in its own pixels as it is seen upright; whole numbers. */
export type CropRect = { originX: number; originY: number; width: number; height: number };

export type ImageEdit = {
  crop?: CropRect;
  /** Of the result; its height follows. */
  width?: number;
  /** Of the stored file, from 0 to 1. */
  quality: number;
};

export type EditedImage = ImageSize & {
  /** A WebP's ends in ".webp"; anything else is a JPEG. */
  uri: string;
};
