import { useChatListStore } from '@/features/sessions/stores/useChatListStore';
import { createTypedDrafts } from '@/platform/session/createTypedDrafts';

/** What the user is writing, by session, also when the app is ended meanwhile. */
export const messageDrafts = createTypedDrafts({ text: '' }, undefined, {
  name: 'message',
  isNeeded: (sessionId) => {
    const { clearedSessionAt, sessions } = useChatListStore.getState();
    const isDeleted =
      clearedSessionAt[sessionId] && !sessions.some((session) => session.sessionId === sessionId);
    return !isDeleted;
  },
});
