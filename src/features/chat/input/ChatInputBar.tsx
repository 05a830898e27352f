import { useEffect, useLayoutEffect, useRef } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { messageDrafts } from '@/features/conversation/messageDrafts';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import type { ContentItem } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import { isTrimmedEmpty } from '@/shared/util/text';
import { Icon } from '@/ui/controls/Icon';
import { PlaceholderButton } from '@/ui/controls/PlaceholderButton';
import { PressableExt } from '@/ui/controls/PressableExt';
import { SendButton } from '@/ui/controls/SendButton';
import { scaleWithFontSize } from '@/ui/controls/textInputHeight';
import { useCodeParenthesesInput } from '@/ui/controls/useCodeParenthesesInput';
import { DoubleTapShield } from '@/ui/overlays/DoubleTapShield';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { buildPendingMessageContents } from '../attachments/buildPendingMessageContents';
import { InputBarAttachmentGrid } from '../attachments/InputBarAttachmentGrid';
import { PendingAttachmentStrip } from '../attachments/PendingAttachmentStrip';
import type { ChatAttachments } from '../attachments/useChatAttachmentActions';
import { CHAT_FIELD_GROWTH, CHAT_INPUT_MAX_LENGTH, ChatInputField } from './ChatInputField';
import { styles } from './chatInputStyles';

type ChatInputBarProps = {
  /** The typed text is stored under this id, so that it survives leaving the chat. */
  sessionId: string;
  /** The chat's messages, oldest first. */
  messages: readonly ChatMessage[];
  /**
   * Sends the message. The field is cleared once `messages` has a message with this same `contents`
   * array.
   */
  onSend: (options: { contents: ContentItem[] }) => unknown;
  /** Replaces the typed text whenever `token` changes. */
  draftFill?: { text: string; token: number } | null;
  placeholder?: string;
  plusMenuExpanded: boolean;
  onTogglePlusMenuExpanded: (expanded: boolean) => void;
  attachments: ChatAttachments;
};

const HAS_PLACEHOLDER_BUTTONS = !UNSUPPORT_FEATURES.CHAT_INPUT_PLACEHOLDER_BUTTONS;

export function ChatInputBar({
  sessionId,
  messages,
  onSend,
  draftFill,
  placeholder = '输入消息',
  plusMenuExpanded,
  onTogglePlusMenuExpanded,
  attachments,
}: ChatInputBarProps) {
  const { pendingAttachments } = attachments;
  const { text } = messageDrafts.useDraft(sessionId);
  const setText = (next: string) => messageDrafts.write(sessionId, { text: next });
  const fieldEditor = useCodeParenthesesInput({
    value: text,
    onChangeText: setText,
    maxLength: CHAT_INPUT_MAX_LENGTH,
  });
  const { fontScale } = useWindowDimensions();
  const { minHeight: fieldHeight } = scaleWithFontSize(CHAT_FIELD_GROWTH, fontScale);
  const sent = useRef<ContentItem[]>(null);

  const send = () => {
    sent.current = buildPendingMessageContents({ text, attachments: pendingAttachments });
    onSend({ contents: sent.current });
  };

  useLayoutEffect(() => {
    const isSentMessage = ({ content }: ChatMessage) =>
      'contents' in content && content.contents === sent.current;
    if (!sent.current || !messages.some(isSentMessage)) return;
    sent.current = null;
    setText('');
    fieldEditor.resetSelection();
    attachments.clearPendingAttachments();
  }, [messages]);

  useEffect(() => {
    if (!draftFill) return;
    setText(draftFill.text);
    fieldEditor.resetSelection();
    requestAnimationFrame(() => fieldEditor.inputRef.current?.focus());
  }, [draftFill?.token]);

  const isSendable = !isTrimmedEmpty(text) || pendingAttachments.length > 0;
  return (
    <TrackReport name="聊天输入栏" event={TrackEventType.Expose}>
      <View>
        <PendingAttachmentStrip
          attachments={pendingAttachments}
          onRemove={attachments.removePendingAttachment}
        />
        <View style={styles.row}>
          {HAS_PLACEHOLDER_BUTTONS && (
            <PlaceholderButton
              label="语音输入"
              icon="microphone"
              notice="语音输入暂未支持。"
              height={fieldHeight}
            />
          )}
          <ChatInputField
            text={text}
            placeholder={placeholder}
            height={fieldHeight}
            fieldEditor={fieldEditor}
          />
          <SendButton
            isShown={isSendable}
            field={fieldEditor.inputRef}
            onPress={send}
            trackName="发送消息"
            height={fieldHeight}
            style={styles.sendSlot}
          />
          {/* The "send" button appears where the brackets button was. */}
          {text === '（）' && <DoubleTapShield />}
          {HAS_PLACEHOLDER_BUTTONS && (
            <PlaceholderButton
              label="表情"
              icon="emoticon-outline"
              notice="表情功能暂未支持。"
              height={fieldHeight}
            />
          )}
          <TrackReport name="聊天工具栏" event={[TrackEventType.Expose, TrackEventType.Click]}>
            <PressableExt
              accessibilityLabel="打开工具栏"
              accessibilityState={{ expanded: plusMenuExpanded }}
              dismissKeyboard={false}
              onPress={() => onTogglePlusMenuExpanded(!plusMenuExpanded)}
              style={[styles.besideField, styles.toolbarToggle, { height: fieldHeight }]}
            >
              <View style={styles.plus}>
                <Icon name="plus" size={18} color={colors.textPrimaryOnLight} />
              </View>
            </PressableExt>
          </TrackReport>
        </View>
        {plusMenuExpanded && <InputBarAttachmentGrid {...attachments} />}
      </View>
    </TrackReport>
  );
}

const { colors } = CURRENT_THEME;
