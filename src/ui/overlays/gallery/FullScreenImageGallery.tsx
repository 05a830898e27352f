import { useMemo } from 'react';
import { OverlayPortal } from '../OverlayPortal';
import { useExitTransition } from '../useExitTransition';
import { OpenGallery } from './OpenGallery';

type FullScreenImageGalleryProps = {
  visible: boolean;
  imageUrls: string[];
  initialIndex?: number;
  onClose: () => void;
};

export function FullScreenImageGallery({
  visible,
  imageUrls,
  initialIndex = 0,
  onClose,
}: FullScreenImageGalleryProps) {
  const startIndex = Math.min(initialIndex, imageUrls.length - 1);
  // The parent component may pass a new array with the same images on each render, which must not
  // reset the current page.
  const gallery = useMemo(
    () => ({ imageUrls, startIndex }),
    [[startIndex, ...imageUrls].join(' ')],
  );
  const isShown = visible && imageUrls.length > 0;
  const { rendered, isOpen, layerKey, contentKey } = useExitTransition(isShown ? gallery : null);

  if (!rendered) return null;
  return (
    <OverlayPortal key={layerKey}>
      <OpenGallery key={contentKey} {...rendered} isOpen={isOpen} onClose={onClose} />
    </OverlayPortal>
  );
}
