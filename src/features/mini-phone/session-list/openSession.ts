import { router } from 'expo-router';
import {
  MiniPhoneNavigator,
  ONE_PAGE_PER_SESSION,
} from '@/features/phone-navigator/MiniPhoneNavigator';
import { useChatListStore } from '@/features/sessions/stores/useChatListStore';
import type { ChatSessionListItem } from '@/shared/chat/records';
import { ChatSessionMode } from '@/shared/chat/sessions';
import { message } from '@/ui/overlays/toast/message';

/** Opens a row's story or chat, and moves the row to the top of the list. */
export function openSession(item: ChatSessionListItem, skitUserId: string | undefined): void {
  useChatListStore.getState().addOrUpdateSession({ ...item, lastTime: Date.now() });
  const { sessionId, toUserId, sessionMode } = item;
  if (sessionMode === ChatSessionMode.Skit) {
    router.push({ pathname: '/skit', params: { sessionId, toUserId } }, ONE_PAGE_PER_SESSION);
  } else {
    openMinichat({ sessionId, toUserId }, skitUserId);
  }
}

/** Opens the chat that belongs to a story, in the story's mini phone. */
export function openBoundMinichat({ boundMinichatSessionId, toUserId }: ChatSessionListItem): void {
  if (boundMinichatSessionId) {
    openMinichat({ sessionId: boundMinichatSessionId, toUserId }, toUserId);
  } else {
    message.error('无法进入微聊：尚未建立微聊会话');
  }
}

function openMinichat(params: { sessionId: string; toUserId: string }, skitUserId?: string): void {
  MiniPhoneNavigator.openApp({ appId: 'minichat', screen: 'chat', params, skitUserId });
}
