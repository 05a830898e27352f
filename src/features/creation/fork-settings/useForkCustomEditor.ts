import { useQuery } from '@tanstack/react-query';
import { useStore } from 'zustand';
import { noteOpening } from '@/features/creation-kit/session/noteOpening';
import { showFailure } from '@/platform/server/showFailure';
import { AgentMode } from '@/shared/chat/sessions';
import type { CharacterDraftPatch } from '@/shared/creation/draft-patch';
import { type CharacterForkSettings, toForkSettings } from '@/shared/creation/fork-settings';
import type { CharacterDraft } from '@/shared/creation/types';
import { trimText } from '@/shared/util/text';
import { apiForkCustomGetSettings } from './api';
import {
  type CharacterForkAnswer,
  getForkDraftStore,
  isSameForkDraft,
  loadFork,
  markForkSaved,
  markForkSent,
  patchFork,
  replaceFork,
  resolveForkDraft,
} from './forkDrafts';
import { useForkActions } from './useForkActions';

type ForkCustomEditorOptions = {
  forkUserId: string;
  /** Runs just before the story opens in place of the editor. */
  onClose: () => void;
};

/** Edits the viewer's own copy of somebody else's character. */
export function useForkCustomEditor({ forkUserId, onClose }: ForkCustomEditorOptions) {
  const store = getForkDraftStore(forkUserId);
  const state = useStore(store);
  const { saving, resetting, save, askToReset } = useForkActions({
    forkUserId,
    agent_mode: AgentMode.Character,
    source: store,
    onClose,
    prepareOriginal: (settings) => () => replaceFork(store, settings as CharacterForkSettings),
  });

  const { isFetching, error, refetch } = useQuery({
    queryKey: ['fork-settings', forkUserId],
    queryFn: async () => {
      try {
        const { saved } = store.getState();
        const answer = await apiForkCustomGetSettings({ params: { forkUserId } });
        if (!answer?.settings) throw new Error('设定为空');
        // What a save has written meanwhile may be newer than the answer.
        if (store.getState().saved === saved) loadFork(store, answer as CharacterForkAnswer);
        return true;
      } catch (error) {
        showFailure(error, (reason) => `加载设定失败：${reason}`);
        throw error;
      }
    },
    // Each visit begins with the settings as they are now.
    gcTime: 0,
  });

  const effectiveDraft = resolveForkDraft(state);

  const startSending = (draft: CharacterDraft) => {
    const { saved, patch } = store.getState();
    const settings = toForkSettings(draft as CharacterForkSettings);
    if (!saved || (!patch && isSameForkDraft(settings, saved.settings))) return null;
    patchFork(store, settings);
    markForkSent(store, settings);
    const { patch: sentPatch } = store.getState();
    const isSameOpening = noteOpening(store);
    return {
      settings,
      noteSaved: () => isSameOpening() && markForkSaved(store, settings, sentPatch),
    };
  };

  return {
    /** The form waits for the answer of this visit, which may take the place of what is held. */
    loading: isFetching,
    /** Nothing can be edited until `retry` succeeds. */
    hasFailed: (error !== null || !state.saved) && !isFetching,
    error,
    retry: () => void refetch(),
    saving,
    resetting,
    nickname: trimText(effectiveDraft.userFields.nickname) || trimText(state.saved?.nickname),
    effectiveDraft,
    draftRevision: state.opening,
    /** The draft of this moment, which can be newer than the one that is drawn. */
    getDraft: () => resolveForkDraft(store.getState()),
    /** For the AI texts of the form, which can come after the draft was replaced. */
    noteWork: () => noteOpening(store),
    patchDraft: (patch: CharacterDraftPatch) => patchFork(store, patch),
    handleSaveSettings: (draft: CharacterDraft) => save(() => startSending(draft)),
    handleResetSettings: askToReset,
  };
}
