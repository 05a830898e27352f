export type ImageSize = { width: number; height: number };

/** A part of a picture, in its own pixels as it is seen upright; whole numbers. */
export type CropRect = { originX: number; originY: number; width: number; height: number };

export type ImageEdit = {
  crop?: CropRect;
  /** Of the result; its height follows. */
  width?: number;
  /** Of the JPEG, from 0 to 1. */
  quality: number;
};

export type EditedImage = ImageSize & { uri: string };
