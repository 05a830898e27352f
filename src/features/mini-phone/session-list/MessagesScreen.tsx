import { AgentMode } from '@/shared/chat/sessions';
import { ChatListScreen } from './ChatListScreen';

/** The messages tab: the user's stories, and the chats that have no other list. */
export function MessagesScreen() {
  return <ChatListScreen agentMode={AgentMode.Skit} headerTitle="消息" showSearchBar={false} />;
}
