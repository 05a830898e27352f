import { router } from 'expo-router';
import type { ChatSessionMode } from '@/shared/chat/sessions';
import { MiniPhoneNavigator } from '../navigator/MiniPhoneNavigator';
import { enterAsFriend } from './enterAsFriend';

type OpenChatOptions = {
  userId: string;
  /** Null shows no loading toast. */
  loadingText?: string | null;
  errorPrefix?: string;
  /** The page that takes the session; "/chat" is the chat inside the mini phone. */
  immersivePath?: string;
  /** Runs once the chat is certain to open. */
  onBeforeNavigate?: () => void;
  /** The story world of the mini phone. */
  skitUserId?: string;
  session_mode?: ChatSessionMode | null;
};

/** Opens the chat with a person or a character, friends or not; a failure is shown. */
export function openChatWithUser({
  userId,
  loadingText,
  errorPrefix = '进入失败',
  immersivePath = '/chat',
  onBeforeNavigate,
  skitUserId,
  session_mode,
}: OpenChatOptions): Promise<void> {
  return enterAsFriend({
    userId,
    destination: immersivePath,
    loadingText: loadingText === null ? null : loadingText || '正在进入…',
    errorPrefix,
    friendOptions: { session_mode },
    navigate: ({ sessionId, toUserId }) => {
      onBeforeNavigate?.();
      const params = { sessionId, toUserId };
      if (immersivePath === '/chat') {
        MiniPhoneNavigator.openApp({ appId: 'minichat', screen: 'chat', params, skitUserId });
      } else {
        router.push({ pathname: immersivePath, params });
      }
    },
  });
}
