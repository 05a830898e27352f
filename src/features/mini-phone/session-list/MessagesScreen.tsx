import { AgentMode } from '@/shared/chat/sessions';
import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import { ChatListScreen } from './ChatListScreen';

/** The messages tab: stories, and chats as long as the way to their own list is hidden. */
export function MessagesScreen() {
  const agentMode = UNSUPPORT_FEATURES.MINI_PHONE_HOME ? undefined : AgentMode.Skit;
  return <ChatListScreen agentMode={agentMode} headerTitle="消息" showSearchBar={false} />;
}
