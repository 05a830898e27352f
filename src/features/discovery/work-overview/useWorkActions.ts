import { useNavigation } from 'expo-router';
import { useState } from 'react';
import { useDeleteCreationBlueprint } from '@/features/creation/delete-work/useDeleteCreationBlueprint';
import { useOpenCreationEditor } from '@/features/creation/open-editor/useOpenCreationEditor';
import { ensureChatFriend } from '@/features/sessions/open-chat/ensureChatFriend';
import { openChatWithUser } from '@/features/sessions/open-chat/openChatWithUser';
import { showTapFailure } from '@/platform/server/showFailure';
import { LoginGate, LoginGateEntry } from '@/platform/session/LoginGate';
import { AgentMode, ChatSessionMode } from '@/shared/chat/sessions';
import type { WorkOverview } from '@/shared/works/records';
import { usePressGuard } from '@/ui/hooks/usePressGuard';

const DELETE_TEXTS = {
  title: '删除该作品',
  content: '删除后不可恢复（不影响正在使用此作品的用户）',
  successMessage: '已删除该作品',
};

/** Lets the viewer enter, edit or delete a work. */
export function useWorkActions(userId: string, { agent_mode }: WorkOverview) {
  const [entering, setEntering] = useState(false);
  const [findingFork, setFindingFork] = useState(false);
  const guardEntry = usePressGuard();
  const guardFork = usePressGuard();
  const navigation = useNavigation();
  const { openCreationEditor, opening } = useOpenCreationEditor();
  const { deleting, confirmDeleteBlueprint } = useDeleteCreationBlueprint({ copy: DELETE_TEXTS });

  const enter = async () => {
    setEntering(true);
    await openChatWithUser({
      userId,
      immersivePath: '/skit',
      // From here a character opens as a story, not as a chat.
      session_mode: agent_mode === AgentMode.Skit ? undefined : ChatSessionMode.Skit,
      loadingText: '正在进入剧本…',
      errorPrefix: '进入剧本失败',
      isWanted: () => navigation.isFocused(),
    });
    setEntering(false);
  };

  const editFork = async () => {
    setFindingFork(true);
    const fork = await ensureChatFriend(userId, { syncSessionList: false }).catch((error) =>
      showTapFailure(error, '打开编辑失败'),
    );
    setFindingFork(false);
    if (!fork) return;
    await openCreationEditor({ user_id: fork.toUserId, fork_custom: true, agent_mode });
  };

  return {
    entering,
    opening: opening || findingFork,
    deleting,
    enter: () =>
      LoginGate.ensure({ entry: LoginGateEntry.EnterWorld, onSuccess: () => guardEntry(enter) }),
    edit: () => openCreationEditor({ user_id: userId }),
    editFork: () =>
      LoginGate.ensure({
        entry: LoginGateEntry.EditForkSettings,
        onSuccess: () => guardFork(editFork),
      }),
    confirmDelete: () => confirmDeleteBlueprint(userId),
  };
}
