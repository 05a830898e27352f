import { useOpenCreationEditor } from '@/features/creation/open-editor/useOpenCreationEditor';
import { AgentMode } from '@/shared/chat/sessions';
import type { PublicUserProfile } from '@/shared/works/records';
import { message } from '@/ui/overlays/toast/message';

/** Opens the editor of a character that the viewer has created. */
export function useEditCharacter(profile: PublicUserProfile) {
  const { openCreationEditor, opening } = useOpenCreationEditor();
  const editCharacter = () => {
    const user_id = profile.blueprint_user_id;
    if (user_id) void openCreationEditor({ user_id, agent_mode: AgentMode.Character });
    else message.error('无法定位蓝本，请稍后重试');
  };
  return { editCharacter, opening };
}
