import { create } from 'zustand';
import { registerUserScopedReset } from '@/platform/session/userScopedStores';
import type { NotificationScene } from '@/shared/social/notifications';

export type UnreadCountByScene = Partial<Record<NotificationScene, number>>;

type UnreadState = {
  /** A scene is missing until its count is known. */
  unreadCountByScene: UnreadCountByScene;
  setUnreadCountByScene: (counts: UnreadCountByScene) => void;
  setSceneUnreadCount: (scene: NotificationScene, count: number) => void;
};

export const useNotificationUnreadStore = create<UnreadState>()((set, get) => ({
  unreadCountByScene: {},
  setUnreadCountByScene: (counts) => {
    const current = get().unreadCountByScene;
    const isSame = Object.entries(counts).every(
      ([scene, count]) => current[scene as NotificationScene] === count,
    );
    if (!isSame) set({ unreadCountByScene: { ...current, ...counts } });
  },
  setSceneUnreadCount: (scene, count) => get().setUnreadCountByScene({ [scene]: count }),
}));

registerUserScopedReset(() => useNotificationUnreadStore.setState({ unreadCountByScene: {} }));
