import { useChatListStore } from '@/features/sessions/stores/useChatListStore';
import { createTypedDrafts } from '@/platform/session/createTypedDrafts';

/** Unsent texts from the composer, by session id. They survive a restart of the app. */
export const messageDrafts = createTypedDrafts({ text: '' }, undefined, {
  name: 'message',
  isNeeded: (sessionId) => {
    const { clearedSessionAt, sessions } = useChatListStore.getState();
    const isDeleted =
      clearedSessionAt[sessionId] && !sessions.some((session) => session.sessionId === sessionId);
    return !isDeleted;
  },
});
