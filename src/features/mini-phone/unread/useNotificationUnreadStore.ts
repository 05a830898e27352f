import { create } from 'zustand';
import type { NotificationScene } from '@/shared/social/notifications';

export type UnreadCountByScene = Partial<Record<NotificationScene, number>>;

type UnreadState = {
  /** A scene that is missing has nothing unread. */
  unreadCountByScene: UnreadCountByScene;
  setUnreadCountByScene: (counts: UnreadCountByScene) => void;
  setSceneUnreadCount: (scene: NotificationScene, count: number) => void;
};

export const useNotificationUnreadStore = create<UnreadState>()((set, get) => ({
  unreadCountByScene: {},
  setUnreadCountByScene: (counts) =>
    set({ unreadCountByScene: { ...get().unreadCountByScene, ...counts } }),
  setSceneUnreadCount: (scene, count) => get().setUnreadCountByScene({ [scene]: count }),
}));
