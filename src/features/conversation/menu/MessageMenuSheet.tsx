import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { isRecalledMessage, type SkitSectionMediaKind } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import { ColorTone } from '@/shared/color-tone';
import { actionSheet } from '@/ui/overlays/actionSheet/actionSheet';
import { useSessionMessages } from '../sync/sessionMessages';
import type { ResendMessage, SetMessages } from '../types';
import { buildMessageMenuOptions } from './buildMessageMenuOptions';
import { copyMessage } from './copyMessage';
import { useDeleteChatMessage } from './useDeleteChatMessage';
import { useMessageMenuStore } from './useMessageMenuStore';
import { useRecallChatMessage } from './useRecallChatMessage';

type MessageMenuSheetProps = {
  sessionId: string;
  setMessages: SetMessages;
  canDeleteAgentMessage?: boolean;
  onResendMessage?: ResendMessage;
  onSectionMedia?: (kind: SkitSectionMediaKind, message: ChatMessage) => unknown;
};

/** Shows the page's open message menu as an action sheet. */
export function MessageMenuSheet({
  sessionId,
  setMessages,
  canDeleteAgentMessage = false,
  onResendMessage,
  onSectionMedia,
}: MessageMenuSheetProps): null {
  const { target: openedTarget, close } = useMessageMenuStore();
  const isFocused = useIsFocused();
  // The message may have been stored, changed, recalled or deleted since the long press.
  const message = useSessionMessages(sessionId).find(
    ({ content }) =>
      content.messageId === openedTarget?.message.content.messageId && !isRecalledMessage(content),
  );
  const target = isFocused && openedTarget && message ? { ...openedTarget, message } : null;

  const { canDeleteMessage, deleteMessage } = useDeleteChatMessage({
    sessionId,
    setMessages,
    canDeleteAgentMessage,
  });
  const { recallMessage } = useRecallChatMessage({ sessionId, setMessages });

  const options = target
    ? buildMessageMenuOptions(target, {
        canDeleteMessage,
        onDeleteMessage: deleteMessage,
        onRecallMessage: recallMessage,
        onCopy: copyMessage,
        onResendMessage:
          onResendMessage && ((old) => onResendMessage(old, () => deleteMessage(old))),
        onSectionMedia,
      })
    : [];
  useEffect(() => (isFocused ? close : undefined), [isFocused, close]);

  const choose = useEffectEvent((key: string) => {
    const option = options.find((candidate) => candidate.key === key);
    close();
    option?.onPress?.();
  });
  // `JSON.stringify` omits the callbacks, so the effect below reopens the sheet only if it would
  // look different.
  const look = JSON.stringify(options);
  useEffect(() => {
    if (options.length === 0) return;
    const shown = options.map((option) => ({ ...option, onPress: () => choose(option.key) }));
    return actionSheet.show({ tone: ColorTone.Light, options: shown, onCancel: close });
  }, [look, close]);

  return null;
}
