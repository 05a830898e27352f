import { navigateToAuthenticatedHome } from '@/platform/navigation/navigator';
import { readCaller } from '@/platform/server/caller';
import { isListed } from '@/platform/server/isListed';
import { makeQuietOptions, type ReadOptions } from '@/platform/server/readOptions';
import { showFailure } from '@/platform/server/showFailure';
import type { ChatSessionListItem } from '@/shared/chat/records';
import { AgentMode } from '@/shared/chat/sessions';
import type { ColorTone } from '@/shared/color-tone';
import type { ValueOf } from '@/shared/util/types';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { message, withLoading } from '@/ui/overlays/toast/message';
import { apiChatGetSessionList } from '../api';
import { apiChatGetSessionInfo } from '../info/api';
import { getClearingTime } from '../stores/unsentMessages';
import { useChatListStore } from '../stores/useChatListStore';
import { useSessionRuntimeStore } from '../stores/useSessionRuntimeStore';
import { apiChatClearSession, apiChatDeleteSession } from './api';
import { syncChatMessageUnreadBadge } from './syncChatMessageUnreadBadge';

export const ChatSessionDeleteConfirmKind = { Minichat: 'minichat', Skit: 'skit' } as const;
export type ChatSessionDeleteConfirmKind = ValueOf<typeof ChatSessionDeleteConfirmKind>;

export function confirmClearChatSession(sessionId: string, theme?: ColorTone): void {
  dialog.confirm({
    theme,
    title: '确认清空聊天记录？',
    content: '该操作会清空当前会话的所有消息记录，且无法恢复。',
    confirmText: '清空',
    cancelText: '取消',
    destructiveConfirm: true,
    onConfirm: () => clearChatSession(sessionId),
  });
}

async function clearChatSession(sessionId: string): Promise<void> {
  const caller = readCaller();
  const params = { sessionId };
  const clearingTime = await getClearingTime(sessionId);
  const fetchFirstMessageTime = async (options: ReadOptions) =>
    (await apiChatGetSessionInfo({ params }, options)).first_message_at;
  const firstMessageTimeBefore = await fetchFirstMessageTime(makeQuietOptions(caller)).catch(
    () => null,
  );
  try {
    await apiChatClearSession(
      { params },
      {
        caller,
        // After a lost response, checks whether the chat was cleared. A second request would also
        // delete messages written since the first.
        ifLost: async (options) => {
          if (await isChatDeleted(sessionId, options)) return true;
          const firstMessageTimeAfter = await fetchFirstMessageTime(options);
          // The chat may already have new messages, so a later first message also means that it was
          // cleared.
          return (
            firstMessageTimeAfter == null ||
            (firstMessageTimeBefore != null && firstMessageTimeAfter > firstMessageTimeBefore)
          );
        },
      },
    );
  } catch (error) {
    showFailure(error, (reason) => `清空失败：${reason}`);
    return;
  }
  const { markSessionCleared, clearSessionUnread } = useChatListStore.getState();
  markSessionCleared(sessionId, clearingTime);
  clearSessionUnread(sessionId);
  useSessionRuntimeStore.getState().clearSession(sessionId);
  void syncChatMessageUnreadBadge();
  message.success('已清空');
}

type ChatSessionDeletion = {
  sessionId: string;
  kind: ChatSessionDeleteConfirmKind;
  peerAgentMode?: AgentMode;
  /** Returns false once the user has left the page. The deletion then doesn't navigate anywhere. */
  isInFront: () => boolean;
  theme?: ColorTone;
};

export function confirmDeleteChatSession({
  sessionId,
  kind,
  peerAgentMode,
  isInFront,
  theme,
}: ChatSessionDeletion): void {
  dialog.confirm({
    theme,
    ...describeDeletion(kind, peerAgentMode),
    confirmText: '删除',
    cancelText: '取消',
    destructiveConfirm: true,
    onConfirm: () => deleteChatSession(sessionId, isInFront),
  });
}

function describeDeletion(kind: ChatSessionDeleteConfirmKind, peerAgentMode?: AgentMode) {
  if (kind === ChatSessionDeleteConfirmKind.Minichat) {
    return {
      title: '确定要删除会话吗？',
      content: '删除后将清除该微聊会话的聊天记录，且无法恢复。不影响剧情会话。',
    };
  }
  return peerAgentMode === AgentMode.Character
    ? {
        title: '确定要删除该剧情会话吗？',
        content: '删除后仅清除本条剧情对话，不影响微聊。可从作品介绍页重新进入。',
      }
    : {
        title: '确定要删除该剧本会话吗？',
        content: '删除后将清除该剧本的对话，且无法恢复。可从作品介绍页重新进入。',
      };
}

async function isChatDeleted(sessionId: string, options: ReadOptions): Promise<boolean> {
  const exists = await isListed<ChatSessionListItem>(
    (session) => session.sessionId === sessionId,
    async (last) => {
      if (last && !last.lastTime) return { items: [] }; // no cursor for the next page
      return apiChatGetSessionList({ params: { cursor: last && `${last.lastTime}` } }, options);
    },
  );
  return !exists;
}

async function deleteChatSession(sessionId: string, isInFront: () => boolean): Promise<void> {
  try {
    await withLoading('正在删除…', () =>
      apiChatDeleteSession(
        { params: { sessionId } },
        { isDone: (options) => isChatDeleted(sessionId, options) },
      ),
    );
  } catch (error) {
    showFailure(error, (reason) => `删除失败：${reason}`);
    return;
  }
  useChatListStore.getState().removeSession({ sessionId });
  useSessionRuntimeStore.getState().clearSession(sessionId);
  void syncChatMessageUnreadBadge();
  message.success('已删除');
  if (isInFront()) navigateToAuthenticatedHome();
}
