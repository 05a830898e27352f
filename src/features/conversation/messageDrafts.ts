import { useChatListStore } from '@/features/sessions/stores/useChatListStore';
import { createTypedDrafts } from '@/platform/session/createTypedDrafts';

/** The text that the user is typing, by session id. It survives a restart of the app. */
export const messageDrafts = createTypedDrafts({ text: '' }, undefined, {
  name: 'message',
  isNeeded: (sessionId) => {
    const { clearedSessionAt, sessions } = useChatListStore.getState();
    const isDeleted =
      clearedSessionAt[sessionId] && !sessions.some((session) => session.sessionId === sessionId);
    return !isDeleted;
  },
});
