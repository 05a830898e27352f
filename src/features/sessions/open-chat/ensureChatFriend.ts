import type { ChatSessionMode } from '@/shared/chat/sessions';
import { useChatListStore } from '../stores/useChatListStore';
import { apiChatAddFriend } from './api';

export type ChatFriendSession = {
  sessionId: string;
  toUserId: string;
  sessionMode: ChatSessionMode;
};

export type EnsureChatFriendOptions = {
  /** If absent, the server chooses the mode according to the counterpart. */
  session_mode?: ChatSessionMode | null;
  /** False leaves the session lists unchanged. */
  syncSessionList?: boolean;
};

/** Adds a user or work as a friend, if necessary, and returns the session. */
export async function ensureChatFriend(
  userId: string,
  { session_mode, syncSessionList = true }: EnsureChatFriendOptions = {},
): Promise<ChatFriendSession> {
  const friend = await apiChatAddFriend({
    bodyParams: { userId, session_mode: session_mode ?? undefined },
  });
  const { sessionId, toUserId, session_mode: sessionMode } = friend;
  if (syncSessionList) {
    useChatListStore.getState().addOrUpdateSession({
      toUserId,
      sessionId,
      sessionMode,
      nickname: friend.nickname,
      avatar_url: friend.avatar_url,
      lastTime: Date.now(),
      unreadCount: 0,
      agentMode: friend.agent_mode,
    });
  }
  return { sessionId, toUserId, sessionMode };
}
