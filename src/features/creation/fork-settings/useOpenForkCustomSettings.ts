import type { AgentMode } from '@/shared/chat/sessions';
import { useOpenCreationEditor } from '../open-editor/useOpenCreationEditor';

export const FORK_CUSTOM_ENTRY_LABEL = '修改设定';

export function useOpenForkCustomSettings({
  forkUserId,
  agent_mode,
}: {
  forkUserId?: string;
  agent_mode?: AgentMode;
}) {
  const { openCreationEditor, opening } = useOpenCreationEditor();
  const open = () => {
    if (forkUserId) void openCreationEditor({ user_id: forkUserId, fork_custom: true, agent_mode });
  };
  return { open, opening };
}
