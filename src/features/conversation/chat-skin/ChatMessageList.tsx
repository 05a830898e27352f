import { StyleSheet, Text, View } from 'react-native';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { MessageMenuSheet } from '../menu/MessageMenuSheet';
import type { ResendMessage, SetMessages } from '../types';
import { ChatMessageRows, type ChatMessageRowsProps } from './ChatMessageRows';

type ChatMessageListProps = ChatMessageRowsProps & {
  setMessages: SetMessages;
  /** A picture lies behind the list. */
  transparentListBg?: boolean;
  canDeleteAgentMessage?: boolean;
  onResendMessage?: ResendMessage;
};

/** The conversation of the chat page, with the menu of its messages. */
export function ChatMessageList({
  setMessages,
  transparentListBg = false,
  canDeleteAgentMessage,
  onResendMessage,
  ...rows
}: ChatMessageListProps) {
  return (
    <View style={[styles.list, !transparentListBg && styles.background]}>
      {rows.messages.length > 0 ? (
        <ChatMessageRows key={rows.sessionId} {...rows} />
      ) : (
        <Text style={styles.empty}>暂无消息</Text>
      )}
      <MessageMenuSheet
        sessionId={rows.sessionId}
        setMessages={setMessages}
        canDeleteAgentMessage={canDeleteAgentMessage}
        onResendMessage={onResendMessage}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  background: { backgroundColor: CURRENT_THEME.colors.chatListBg },
  empty: {
    paddingVertical: 48,
    fontSize: 14,
    lineHeight: 20,
    textAlign: 'center',
    color: CURRENT_THEME.colors.chatTimeText,
  },
});
