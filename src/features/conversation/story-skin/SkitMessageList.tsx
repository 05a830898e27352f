import { StyleSheet, View } from 'react-native';
import type { SkitSectionMediaKind } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import { MessageMenuSheet } from '../menu/MessageMenuSheet';
import type { ResendMessage, SetMessages } from '../types';
import { SkitMessageRows, type SkitMessageRowsProps } from './SkitMessageRows';

type SkitMessageListProps = SkitMessageRowsProps & {
  /** Without it the messages have no menu. */
  setMessages?: SetMessages;
  onResendMessage?: ResendMessage;
  /** Generates an image or a video for a reply. Called from the reply's menu. */
  onSectionMedia?: (kind: SkitSectionMediaKind, message: ChatMessage) => unknown;
};

/** A story as a play script, styled for a dark page. */
export function SkitMessageList({
  setMessages,
  onResendMessage,
  onSectionMedia,
  ...rowsProps
}: SkitMessageListProps) {
  return (
    <View style={styles.list}>
      <SkitMessageRows key={rowsProps.sessionId} {...rowsProps} />
      {setMessages && (
        <MessageMenuSheet
          sessionId={rowsProps.sessionId}
          setMessages={setMessages}
          canDeleteAgentMessage
          onResendMessage={onResendMessage}
          onSectionMedia={onSectionMedia}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // The height keeps the suggested choices from hiding the story above an open keyboard.
  list: { flexGrow: 1, flexShrink: 1, flexBasis: 160 },
});
