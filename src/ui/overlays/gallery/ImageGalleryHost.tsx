import { FullScreenImageGallery } from './FullScreenImageGallery';
import { closeImageGallery } from './imageGallery';
import { useImageGallery } from './useImageGallery';

export function ImageGalleryHost() {
  const { visible, imageUrls, initialIndex } = useImageGallery();
  return (
    <FullScreenImageGallery
      visible={visible}
      imageUrls={imageUrls}
      initialIndex={initialIndex}
      onClose={closeImageGallery}
    />
  );
}
