import { StyleSheet, View } from 'react-native';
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
      <ChatMessageRows key={rowsProps.sessionId} {...rowsProps} />
      <MessageMenuSheet
        sessionId={rowsProps.sessionId}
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
});
