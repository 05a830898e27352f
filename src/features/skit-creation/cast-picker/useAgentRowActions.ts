import { router, useFocusEffect, useLocalSearchParams } from 'expo-router';
import { useCallback, useEffect, useRef } from 'react';
import { useDeleteCreationBlueprint } from '@/features/creation/delete-work/useDeleteCreationBlueprint';
import { useOpenCreationEditor } from '@/features/creation/open-editor/useOpenCreationEditor';
import { useDeletedWorksStore } from '@/features/works/useDeletedWorksStore';
import { AgentMode } from '@/shared/chat/sessions';
import { ColorTone } from '@/shared/color-tone';
import { useNewest } from '@/ui/hooks/useNewest';
import { dialog } from '@/ui/overlays/dialog/dialog';
import type { AgentRowAction, SelectAgentRow } from './selectAgentRows';

/** Handles the row buttons. Calls `refresh` when a character may have changed. */
export function useAgentRowActions(refresh: () => void) {
  const { openCreationEditor } = useOpenCreationEditor();
  const { forkUserId } = useLocalSearchParams<{ forkUserId?: string }>();
  const { deleting, confirmDeleteBlueprint } = useDeleteCreationBlueprint({
    theme: ColorTone.Dark,
  });

  const isOutdated = useRef(false);
  useFocusEffect(
    useCallback(() => {
      if (isOutdated.current) refresh();
      isOutdated.current = false;
    }, [refresh]),
  );
  useEffect(() => useDeletedWorksStore.subscribe(() => refresh()), [refresh]);

  const act: Record<AgentRowAction, (row: SelectAgentRow) => void> = {
    edit: ({ user_id }) => {
      isOutdated.current = true;
      void openCreationEditor({
        user_id,
        agent_mode: AgentMode.Character,
        character_form_entry: 'skitCast',
        skit_fork_id: forkUserId,
      });
    },
    delete: ({ user_id, name, alreadyBound }) => {
      if (alreadyBound) {
        dialog.info({
          theme: ColorTone.Dark,
          title: '无法删除',
          content: '该角色已加入参演，请先在「参演角色」中移除后再删除。',
        });
      } else void confirmDeleteBlueprint(user_id, name);
    },
    info: ({ user_id }) =>
      router.navigate({ pathname: '/agent-cast-snapshot', params: { userId: user_id } }),
    profile: ({ user_id }) =>
      router.navigate({
        pathname: '/user-profile',
        params: { userId: user_id, readonly: 'true' },
      }),
  };
  const newest = useNewest(act);
  const onAction = useCallback(
    (action: AgentRowAction, row: SelectAgentRow) => newest.current[action](row),
    [newest],
  );
  return { deleting, onAction };
}
