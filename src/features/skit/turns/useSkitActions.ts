import { useRef } from 'react';
import { toResendMessageOptions } from '@/features/conversation/menu/resend';
import { messageDrafts } from '@/features/conversation/messageDrafts';
import { setSessionMessages } from '@/features/conversation/sync/sessionMessages';
import type { ChatSendOptions } from '@/features/conversation/types';
import { isRefused } from '@/platform/server/ApiClientError';
import { showFailure } from '@/platform/server/showFailure';
import { useUserHabitStore } from '@/platform/user/habit/useUserHabitStore';
import { ContentItemType, SkitInputType } from '@/shared/chat/message-content';
import { type ChatMessage, isStored } from '@/shared/chat/message-list';
import { T } from '@/shared/i18n/translate';
import { generateChatMessageId } from '@/shared/ids';
import { message as toast } from '@/ui/overlays/toast/message';
import { dropSentTurn } from '../composer/dropSentTurn';
import { useSkitActionGuard } from '../guard/useSkitActionGuard';
import { findFailedAttempt } from './findFailedAttempt';
import { findLatestRetellableAgentMessage } from './findLatestRetellableAgentMessage';
import { retellLastMessage } from './retellLastMessage';
import { sendTurn } from './sendTurn';

const SKIT_CONTINUE_INPUT_TEXT = '[继续推进剧情]';

/**
 * Thrown to cancel a turn if the old message couldn't be deleted. The deletion has already reported
 * its own error.
 */
const OLD_MESSAGE_NOT_DELETED = new Error('旧消息没有删除');

type Story = {
  sessionId: string;
  toUserId: string;
  messages: readonly ChatMessage[];
};

/** Returns the player's actions. Each one resolves to whether it has succeeded. */
export function useSkitActions({ sessionId, toUserId, messages }: Story) {
  const { sending, hasPendingAction, runSkitAction } = useSkitActionGuard({ sessionId, messages });
  const failedId = useRef<string>(undefined);

  const send = async (turn: ChatSendOptions, deleteOldMessage?: () => Promise<boolean>) => {
    const messageId = turn.messageId ?? generateChatMessageId('front');
    try {
      const isSent = await runSkitAction(async () => {
        const { output_length } = useUserHabitStore.getState().habit;
        if (deleteOldMessage && !(await deleteOldMessage())) throw OLD_MESSAGE_NOT_DELETED;
        const message = { ...turn, messageId, $extraParams: { output_length } };
        await sendTurn({ sessionId, toUserId, message });
      });
      if (isSent) failedId.current = undefined;
      return isSent;
    } catch (error) {
      if (error === OLD_MESSAGE_NOT_DELETED) return false;
      failedId.current = messageId;
      showFailure(error, (reason) => (isRefused(error) ? reason : T('发送失败请重试')));
      return false;
    }
  };

  const sendOrRetry = async (turn: ChatSendOptions): Promise<boolean> => {
    const earlier = findFailedAttempt(messages, turn, failedId.current);
    if (!earlier) return send(turn);
    const { messageId } = earlier.content;
    if (isStored(earlier)) {
      failedId.current = undefined;
      // The earlier attempt has reached the server after all, so the turn isn't sent again.
      // "Continue" is an exception, because it asks for a new turn each time.
      return turn.skit_input_type === SkitInputType.Continue ? send(turn) : true;
    }
    return send({ ...turn, messageId }, async () => {
      setSessionMessages(sessionId, (rows) =>
        rows.filter((row) => row.content.messageId !== messageId),
      );
      return true;
    });
  };

  return {
    sending,
    hasPendingAction,
    sendDialogue: (value: string) =>
      sendOrRetry({
        contents: [{ type: ContentItemType.Text, value }],
        skit_input_type: SkitInputType.Dialogue,
      }),
    sendDirection: (value: string) =>
      sendOrRetry({
        contents: [{ type: ContentItemType.UserCommand, value }],
        skit_input_type: SkitInputType.Direction,
      }),
    continueStory: () =>
      sendOrRetry({
        contents: [{ type: ContentItemType.UserCommand, value: SKIT_CONTINUE_INPUT_TEXT }],
        skit_input_type: SkitInputType.Continue,
      }),
    /** Keeps the old message if a reply is pending or the energy has run out. */
    resendMessage: async (old: ChatMessage, deleteOldMessage: () => Promise<boolean>) => {
      const turn = toResendMessageOptions(old.content);
      if (!turn) throw new Error('该消息无法重新发送');
      const { messageId } = old.content;
      const { text: typed } = messageDrafts.read(sessionId);
      const isSent = await send(isStored(old) ? turn : { ...turn, messageId }, deleteOldMessage);
      // A failed turn's text stays in the composer. Removes it, so that the player doesn't send it
      // twice.
      if (isSent && turn.contents.some(({ value }) => value === typed.trim())) {
        dropSentTurn(sessionId, typed);
      }
      return isSent;
    },
    retellStory: async (): Promise<boolean> => {
      const target = findLatestRetellableAgentMessage(messages);
      if (!target) {
        toast.info('暂无可重说的内容');
        return false;
      }
      try {
        return await runSkitAction(() => retellLastMessage({ sessionId, toUserId, target }));
      } catch (error) {
        showFailure(error, (reason) => `重说失败：${reason}`);
        return false;
      }
    },
  };
}
