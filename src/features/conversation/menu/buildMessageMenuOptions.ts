import { ChatMessageType, type SkitSectionMediaKind } from '@/shared/chat/message-content';
import { type ChatMessage, canRecallChatMessage } from '@/shared/chat/message-list';
import type { ActionSheetOption } from '@/ui/overlays/actionSheet/useActionSheetStore';
import type { MessageMenuTarget } from '../types';
import { canResendChatMessage } from './resend';
import { SKIT_SECTION_MEDIA_ACTIONS } from './sectionMediaActions';

type MessageMenuOption = ActionSheetOption & { key: string; onPress?: () => void };

type MessageMenuActions = {
  canDeleteMessage: (message: ChatMessage) => boolean;
  onDeleteMessage: (message: ChatMessage) => unknown;
  onRecallMessage?: (message: ChatMessage) => unknown;
  onCopy?: (target: MessageMenuTarget) => unknown;
  onResendMessage?: (message: ChatMessage) => unknown;
  onSectionMedia?: (kind: SkitSectionMediaKind, message: ChatMessage) => unknown;
};

/** Counts the items that would be deleted. Deleting always removes the whole message. */
function countItems({ content }: ChatMessage): number {
  return content.type === ChatMessageType.UserOrAgentMessage ? (content.contents?.length ?? 1) : 1;
}

export function buildMessageMenuOptions(
  target: MessageMenuTarget,
  {
    canDeleteMessage,
    onDeleteMessage,
    onRecallMessage,
    onCopy,
    onResendMessage,
    onSectionMedia,
  }: MessageMenuActions,
): MessageMenuOption[] {
  const { message, rowActions = {} } = target;
  const { content, displayRole, messageIdFromDb } = message;
  const isStoredReply =
    displayRole !== 'from' &&
    messageIdFromDb != null &&
    content.type === ChatMessageType.UserOrAgentMessage;
  const canDelete = canDeleteMessage(message);

  const options: (MessageMenuOption | false | undefined)[] = [
    ...SKIT_SECTION_MEDIA_ACTIONS.map(
      ({ id, icon, label, kind }) =>
        onSectionMedia &&
        isStoredReply && { key: id, label, icon, onPress: () => onSectionMedia(kind, message) },
    ),
    rowActions.canConvertAudio &&
      (rowActions.audioShown
        ? {
            key: 'collapse_audio',
            label: '收起文字',
            icon: 'microphone-off',
            onPress: rowActions.onCollapseAudio,
          }
        : {
            key: 'convert_audio',
            label: '转文字',
            icon: 'microphone',
            onPress: rowActions.onConvertAudio,
          }),
    onCopy && { key: 'copy', label: '复制', icon: 'content-copy', onPress: () => onCopy(target) },
    // Requires `canDelete`, because resending deletes the old message first.
    onResendMessage &&
      canDelete &&
      canResendChatMessage(message) && {
        key: 'resend',
        label: '重新发送',
        icon: 'send',
        onPress: () => onResendMessage(message),
      },
    rowActions.canTranslate && {
      key: 'translate',
      label: '翻译成中文',
      icon: 'translate',
      disabled: rowActions.isTranslating,
      onPress: rowActions.onTranslate,
    },
    rowActions.hasTranslation && {
      key: 'toggle_translation',
      label: rowActions.translationCollapsed ? '显示翻译' : '收起翻译',
      icon: 'translate',
      onPress: rowActions.onToggleTranslation,
    },
    onRecallMessage &&
      canRecallChatMessage(message) && {
        key: 'recall',
        label: '撤回',
        icon: 'undo',
        onPress: () => onRecallMessage(message),
      },
    canDelete && {
      key: 'delete_message',
      label: `删除本轮消息(${countItems(message)}条)`,
      icon: 'delete-outline',
      destructive: true,
      onPress: () => onDeleteMessage(message),
    },
  ];
  return options.filter((option) => typeof option === 'object');
}
