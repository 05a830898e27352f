import { create } from 'zustand';
import type { AnnouncementRecord } from '@/shared/social/announcement-record';

type AnnouncementModalState = {
  visible: boolean;
  /** Each announcement is a page of the modal. */
  items: AnnouncementRecord[];
  show: (items: AnnouncementRecord[]) => void;
  hide: () => void;
};

export const useAnnouncementModalStore = create<AnnouncementModalState>()((set) => ({
  visible: false,
  items: [],
  show: (items) => {
    if (items.length > 0) set({ visible: true, items });
  },
  hide: () => set({ visible: false, items: [] }),
}));
