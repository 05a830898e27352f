import { StyleSheet, View } from 'react-native';
import { isTextlessContentItem } from '@/shared/chat/content-items';
import {
  CHAT_LOCAL_BILLING_MESSAGE_ID,
  type ChatMessageContent,
  ChatMessageType,
  getContentItems,
} from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import { BillingInsufficientHint } from '../billing/BillingInsufficientHint';
import { BubbleText } from '../items/BubbleText';
import { type AudioTranscript, ChatContentItem } from '../items/ChatContentItem';
import { CreationRoleChangedHint } from '../notices/CreationRoleChangedHint';
import { SystemNoticeView } from '../notices/SystemNoticeView';
import { ChatTranslation } from '../translation/ChatTranslation';
import type { TranslationDisplay, TypewriterPlayback } from '../types';
import { ChatBubbleFrame } from './ChatBubbleFrame';
import { SkillExecuteLine } from './SkillExecuteLine';

type ChatBubbleProps = {
  message: ChatMessage;
  /** Index of the displayed item. Absent if the message has no items. */
  contentIndex?: number;
  senderAvatarUri?: string | null;
  senderNickname?: string;
  toUserId: string;
  audioTranscript?: AudioTranscript;
  translation?: TranslationDisplay;
  playback?: TypewriterPlayback;
  agentHasVoice?: boolean;
};

/** The content of one message row: a system notice, the low-energy notice or a bubble. */
export function ChatBubble({
  message,
  contentIndex,
  audioTranscript,
  translation,
  playback,
  agentHasVoice,
  ...sender
}: ChatBubbleProps) {
  const { displayRole, content } = message;
  if (displayRole === 'system') return <SystemRow content={content} />;
  if (content.messageId === CHAT_LOCAL_BILLING_MESSAGE_ID) {
    return <BillingInsufficientHint content={content} />;
  }
  if (contentIndex === undefined) {
    return (
      <ChatBubbleFrame message={message} isMediaOnly={false} {...sender}>
        <ItemlessBody content={content} />
      </ChatBubbleFrame>
    );
  }
  const item = getContentItems(content)[contentIndex];
  if (!item) return null;
  return (
    <ChatBubbleFrame message={message} isMediaOnly={isTextlessContentItem(item)} {...sender}>
      <ChatContentItem
        item={item}
        is_self={displayRole === 'from'}
        message={message}
        content_index={contentIndex}
        audioTranscript={audioTranscript}
        playback={playback}
        agent_has_voice={agentHasVoice}
      />
      <ChatTranslation {...translation} />
    </ChatBubbleFrame>
  );
}

function SystemRow({ content }: { content: ChatMessageContent }) {
  switch (content.type) {
    case ChatMessageType.SystemNotice:
      return (
        <View style={styles.notice}>
          <SystemNoticeView content={content} />
        </View>
      );
    case ChatMessageType.SystemDirective:
      return <CreationRoleChangedHint targetNickname={content.targetNickname} />;
    default:
      return null;
  }
}

/** Shows which skill a message without items ran, or its raw content if it ran none. */
function ItemlessBody({ content }: { content: ChatMessageContent }) {
  if (content.type === ChatMessageType.UserOrAgentMessage && content.execute) {
    return <SkillExecuteLine skillId={content.execute.skillId} />;
  }
  return <BubbleText value={JSON.stringify(content)} />;
}

const styles = StyleSheet.create({ notice: { paddingVertical: 6 } });
