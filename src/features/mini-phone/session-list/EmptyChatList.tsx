import { AgentMode } from '@/shared/chat/sessions';
import { EmptyState } from '@/ui/display/EmptyState';
import { useTheme } from '@/ui/theme/useTheme';

type EmptyChatListProps = { agentMode?: AgentMode; isSearching: boolean };

export function EmptyChatList({ agentMode, isSearching }: EmptyChatListProps) {
  const { colors } = useTheme();
  if (isSearching) return <EmptyState icon="magnify" text="暂时没有找到相关会话" />;
  return (
    <EmptyState
      icon="chat-processing-outline"
      iconColor={colors.primary}
      text={agentMode === AgentMode.Character ? '去通讯录添加好友吧' : '去「发现」进入剧本吧'}
    />
  );
}
