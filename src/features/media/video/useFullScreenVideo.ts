import { create } from 'zustand';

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
