import { fetchSkitFork } from '@/features/creation/fork-settings/skitFork';
import { useForkActions } from '@/features/creation/fork-settings/useForkActions';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { AgentMode } from '@/shared/chat/sessions';
import { useCloseSkitEditor } from './useCloseSkitEditor';

/** The save and reset actions for the viewer's own copy of a story. */
export function useSkitForkCustomActions({ forkUserId }: { forkUserId: string }) {
  const { closeEditor } = useCloseSkitEditor();
  const { saving, resetting, save, askToReset } = useForkActions({
    forkUserId,
    agent_mode: AgentMode.Skit,
    store: useSkitCreateStore,
    toDraft: (settings, options) => fetchSkitFork(forkUserId, settings, options),
    loadReset: (draft) =>
      useSkitCreateStore.getState().loadForkReset({ draft, skitUserId: forkUserId }),
    onClose: closeEditor,
  });
  return { saving, resetting, handleSaveSettings: save, handleResetSettings: askToReset };
}
