import { create } from 'zustand';
import { useChatListStore } from '@/features/sessions/stores/useChatListStore';
import { registerUserScopedReset } from '@/platform/session/userScopedStores';
import type { ChatMessage } from '@/shared/chat/message-list';
import type { SetMessages } from '../types';

/**
 * The message lists by session, each oldest first. They outlive their pages: a message that is on
 * its way, or failed, is still there when the user comes back.
 */
const useMessageLists = create<Record<string, ChatMessage[]>>()(() => ({}));

const NO_MESSAGES: ChatMessage[] = [];

registerUserScopedReset(() => useMessageLists.setState({}, true));

useChatListStore.subscribe(({ clearedSessionAt }, previous) => {
  for (const [sessionId, time] of Object.entries(clearedSessionAt)) {
    if (time !== previous.clearedSessionAt[sessionId]) setSessionMessages(sessionId, []);
  }
});

export function useSessionMessages(sessionId: string): ChatMessage[] {
  return useMessageLists((lists) => lists[sessionId]) ?? NO_MESSAGES;
}

export function getSessionMessages(sessionId: string): ChatMessage[] {
  return useMessageLists.getState()[sessionId] ?? NO_MESSAGES;
}

export function setSessionMessages(sessionId: string, next: Parameters<SetMessages>[0]): void {
  const held = getSessionMessages(sessionId);
  const messages = typeof next === 'function' ? next(held) : next;
  if (messages !== held) useMessageLists.setState({ [sessionId]: messages });
}
