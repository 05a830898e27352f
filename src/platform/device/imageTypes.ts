export type ImageSize = { width: number; height: number };

/** A part of an image in whole pixels, measured after turning the image upright. */
export type CropRect = { originX: number; originY: number; width: number; height: number };

export type ImageEdit = {
  crop?: CropRect;
  /** The width to scale to. The height follows from the proportions. */
  width?: number;
  /** The quality of the saved file, from 0 to 1. */
  quality: number;
};

export type EditedImage = ImageSize & {
  /** Ends in ".webp" for a WebP. Any other file is a JPEG. */
  uri: string;
};
