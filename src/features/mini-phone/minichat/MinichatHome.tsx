import { AgentMode } from '@/shared/chat/sessions';
import { ConfessionForumScreen } from '../moments/feed/ConfessionForumScreen';
import { ChatListScreen } from '../session-list/ChatListScreen';

type MinichatHomeProps = { searchParams: { tab?: string; userId?: string } };

export function MinichatHome({ searchParams: { tab, userId } }: MinichatHomeProps) {
  if (tab === 'moments') return <ConfessionForumScreen searchParams={{ userId }} />;
  return <ChatListScreen agentMode={AgentMode.Character} headerTitle="微聊" showPlusMenu={false} />;
}
