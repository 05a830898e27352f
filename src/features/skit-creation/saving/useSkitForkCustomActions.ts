import { fetchSkitFork } from '@/features/creation/fork-settings/skitFork';
import { useForkActions } from '@/features/creation/fork-settings/useForkActions';
import { hasUnsavedChanges } from '@/features/creation-kit/stores/createDraftShelf';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { AgentMode } from '@/shared/chat/sessions';
import { toForkSettings } from '@/shared/creation/fork-settings';
import { useCloseSkitEditor } from './useCloseSkitEditor';

/** What both steps do with the viewer's own copy of a story. */
export function useSkitForkCustomActions({ forkUserId }: { forkUserId: string }) {
  const { closeEditor } = useCloseSkitEditor();
  const { saving, resetting, save, askToReset } = useForkActions({
    forkUserId,
    agent_mode: AgentMode.Skit,
    source: useSkitCreateStore,
    onClose: closeEditor,
    prepareOriginal: async (settings) => {
      const draft = await fetchSkitFork(forkUserId, settings);
      return () => useSkitCreateStore.getState().loadForkReset({ draft, skitUserId: forkUserId });
    },
  });
  return {
    saving,
    resetting,
    handleSaveSettings: () => save(startSending),
    handleResetSettings: askToReset,
  };
}

function startSending() {
  const held = useSkitCreateStore.getState();
  if (!hasUnsavedChanges(held)) return null;
  const { draft, opening, markDraftSent, markDraftSaved } = held;
  markDraftSent(draft);
  return { settings: toForkSettings(draft), noteSaved: () => markDraftSaved(draft, opening) };
}
