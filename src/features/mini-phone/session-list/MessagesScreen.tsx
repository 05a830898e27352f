import { AgentMode } from '@/shared/chat/sessions';
import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import { ChatListScreen } from './ChatListScreen';

/**
 * The messages tab. It lists stories, and also chats while the mini phone's home screen is
 * disabled.
 */
export function MessagesScreen() {
  const agentMode = UNSUPPORT_FEATURES.MINI_PHONE_HOME ? undefined : AgentMode.Skit;
  return <ChatListScreen agentMode={agentMode} headerTitle="消息" showSearchBar={false} />;
}
