import { AgentMode } from '@/shared/chat/sessions';
import { ChatListScreen } from '../session-list/ChatListScreen';

export function MinichatHome() {
  return <ChatListScreen agentMode={AgentMode.Character} headerTitle="微聊" showPlusMenu={false} />;
}
