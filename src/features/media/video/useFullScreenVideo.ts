import { create } from 'zustand';
import { closeAtSignOut } from '@/ui/overlays/closeAtSignOut';

type FullScreenVideoState = {
  visible: boolean;
  uri: string | null;
  open: (request: { uri: string }) => void;
  close: () => void;
};

export const useFullScreenVideo = create<FullScreenVideoState>()((set) => ({
  visible: false,
  uri: null,
  open: ({ uri }) => set({ visible: true, uri }),
  close: () => set({ visible: false, uri: null }),
}));

closeAtSignOut(() => useFullScreenVideo.getState().close());
