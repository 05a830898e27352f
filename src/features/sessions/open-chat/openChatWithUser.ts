import { router } from 'expo-router';
import {
  MiniPhoneNavigator,
  ONE_PAGE_PER_SESSION,
} from '@/features/phone-navigator/MiniPhoneNavigator';
import type { PageRoute } from '@/platform/navigation/routeConfig';
import { showTapFailure } from '@/platform/server/showFailure';
import type { ChatSessionMode } from '@/shared/chat/sessions';
import { withLoading } from '@/ui/overlays/toast/message';
import { ensureChatFriend } from './ensureChatFriend';

type OpenChatOptions = {
  userId: string;
  /** Null shows no loading toast. */
  loadingText?: string | null;
  errorPrefix?: string;
  /** The page to open. `/chat` is the chat inside the mini phone. */
  immersivePath?: '/chat' | PageRoute;
  /** Checked before the chat opens. Returns false if the user has left the page by then. */
  isWanted?: () => boolean;
  onBeforeNavigate?: () => void;
  /** The story whose mini phone shows the chat. */
  skitUserId?: string;
  session_mode?: ChatSessionMode | null;
};

/**
 * Opens a chat or a story, and adds the user or work as a friend if necessary. Reports failures
 * itself instead of rejecting.
 */
export async function openChatWithUser({
  userId,
  loadingText,
  errorPrefix = '进入失败',
  immersivePath = '/chat',
  isWanted = () => true,
  onBeforeNavigate,
  skitUserId,
  session_mode,
}: OpenChatOptions): Promise<void> {
  const befriend = () => ensureChatFriend(userId, { session_mode });
  try {
    const { sessionId, toUserId } = await (loadingText === null
      ? befriend()
      : withLoading(loadingText || '正在进入…', befriend));
    if (!isWanted()) return;
    onBeforeNavigate?.();
    const params = { sessionId, toUserId };
    if (immersivePath === '/chat') {
      MiniPhoneNavigator.openApp({ appId: 'minichat', screen: 'chat', params, skitUserId });
    } else {
      router.push({ pathname: immersivePath, params }, ONE_PAGE_PER_SESSION);
    }
  } catch (error) {
    showTapFailure(error, (reason) => `${errorPrefix}：${reason}`);
  }
}
