import { create } from 'zustand';
import type { ForumEntityType } from '@/shared/social/moderation';
import { closeAtSignOut } from '../closeAtSignOut';

export type ReportDialogState = {
  visible: boolean;
  relatedType?: ForumEntityType;
  relatedId?: string;
  showDialog: (relatedType: ForumEntityType, relatedId: string) => void;
  hideDialog: () => void;
};

export const useReportDialogStore = create<ReportDialogState>()((set) => ({
  visible: false,
  showDialog: (relatedType, relatedId) => set({ visible: true, relatedType, relatedId }),
  hideDialog: () => set({ visible: false, relatedType: undefined, relatedId: undefined }),
}));

closeAtSignOut(() => useReportDialogStore.getState().hideDialog());
