import { type ImageGalleryRequest, useImageGallery } from './useImageGallery';

export function openImageGallery(request: ImageGalleryRequest): void {
  useImageGallery.getState().open(request);
}

export function closeImageGallery(): void {
  useImageGallery.getState().close();
}
