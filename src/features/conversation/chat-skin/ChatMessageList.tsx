import { StyleSheet, Text, View } from 'react-native';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { MessageMenuSheet } from '../menu/MessageMenuSheet';
import type { ResendMessage, SetMessages } from '../types';
import { ChatMessageRows, type ChatMessageRowsProps } from './ChatMessageRows';

type ChatMessageListProps = ChatMessageRowsProps & {
  setMessages: SetMessages;
  /** Whether there is a background image behind the list. */
  transparentListBg?: boolean;
  canDeleteAgentMessage?: boolean;
  onResendMessage?: ResendMessage;
};

/** The messages of the chat page, with their menu. */
export function ChatMessageList({
  setMessages,
  transparentListBg = false,
  canDeleteAgentMessage,
  onResendMessage,
  ...rowsProps
}: ChatMessageListProps) {
  return (
    <View style={[styles.list, !transparentListBg && styles.background]}>
      {rowsProps.messages.length > 0 ? (
        <ChatMessageRows key={rowsProps.sessionId} {...rowsProps} />
      ) : (
        <View style={styles.empty}>
          <Text style={styles.emptyText}>暂无消息</Text>
        </View>
      )}
      <MessageMenuSheet
        sessionId={rowsProps.sessionId}
        setMessages={setMessages}
        canDeleteAgentMessage={canDeleteAgentMessage}
        onResendMessage={onResendMessage}
      />
    </View>
  );
}

const { chatListBg, chatTimeText } = CURRENT_THEME.colors;

const styles = StyleSheet.create({
  list: { flex: 1 },
  background: { backgroundColor: chatListBg },
  empty: { alignItems: 'center', paddingVertical: 48 },
  emptyText: {
    overflow: 'hidden',
    paddingHorizontal: 8,
    borderRadius: 4,
    fontSize: 14,
    lineHeight: 20,
    color: chatTimeText,
    backgroundColor: chatListBg, // keeps the text readable on an image
  },
});
