import { create } from 'zustand';
import { closeAtSignOut } from '../closeAtSignOut';

export type ImageGalleryRequest = { imageUrls: string[]; initialIndex?: number };

type ImageGalleryState = {
  visible: boolean;
  imageUrls: string[];
  initialIndex: number;
  open: (request: ImageGalleryRequest) => void;
  close: () => void;
};

const CLOSED = { visible: false, imageUrls: [], initialIndex: 0 };

export const useImageGallery = create<ImageGalleryState>()((set) => ({
  ...CLOSED,
  open: ({ imageUrls, initialIndex = 0 }) => set({ visible: true, imageUrls, initialIndex }),
  close: () => set(CLOSED),
}));

closeAtSignOut(() => useImageGallery.getState().close());
