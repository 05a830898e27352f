import { useQuery } from '@tanstack/react-query';
import { useFocusEffect } from 'expo-router';
import { useCallback, useRef } from 'react';
import { captureOpening } from '@/features/creation-kit/session/captureOpening';
import { followFriend, useForkStore } from '@/features/creation-kit/stores/useForkStore';
import { queryClient } from '@/platform/server/queryClient';
import type { ReadOptions } from '@/platform/server/readOptions';
import { showFailure } from '@/platform/server/showFailure';
import { AgentMode } from '@/shared/chat/sessions';
import { type CharacterDraftPatch, mergeCreationDraftPatch } from '@/shared/creation/draft-patch';
import {
  type CharacterForkSettings,
  type ForkSettings,
  toCharacterForkDraft,
} from '@/shared/creation/fork-settings';
import type { CharacterDraft } from '@/shared/creation/types';
import { trimText } from '@/shared/util/text';
import { askWhichText } from '../open-editor/askWhichText';
import { loadSavedDraft } from '../open-editor/loadSavedDraft';
import { apiForkCustomGetSettings } from './api';
import { useForkActions } from './useForkActions';

type ForkCustomEditorOptions = {
  forkUserId: string;
  /** Runs just before the story replaces the editor. */
  onClose: () => void;
};

const store = useForkStore;

const toDraft = (settings: ForkSettings) => toCharacterForkDraft(settings as CharacterForkSettings);

const patchDraft = (patch: CharacterDraftPatch) =>
  store
    .getState()
    .patchDraft((draft) => mergeCreationDraftPatch({}, draft, patch) as CharacterDraft);

/** The state and actions of the editor for the viewer's copy of a character. */
export function useForkCustomEditor({ forkUserId, onClose }: ForkCustomEditorOptions) {
  const state = useForkStore();
  const isLoaded = state.forkUserId === forkUserId;
  const { saving, resetting, save, askToReset } = useForkActions({
    forkUserId,
    agent_mode: AgentMode.Character,
    store,
    toDraft,
    follow: followFriend,
    loadReset: (draft) => store.getState().loadForkReset({ draft, forkUserId }),
    onClose,
  });

  const isInFront = useRef(false);
  const { isFetching, error, refetch } = useQuery(
    {
      queryKey: ['fork-settings', forkUserId],
      queryFn: async () => {
        let nickname: string | undefined;
        const read = async (options?: ReadOptions) => {
          const response = await apiForkCustomGetSettings({ params: { forkUserId } }, options);
          if (!response?.settings) throw new Error('设定为空');
          nickname = response.nickname;
          return toDraft(response.settings);
        };
        try {
          const draft = await loadSavedDraft(store, forkUserId, read);
          if (!isInFront.current) return false;
          const fork = { draft, forkUserId, ...(nickname && { nickname }) };
          if (store.getState().openForEdit(fork)) void askWhichText(store);
          return true;
        } catch (error) {
          showFailure(error, (reason) => `加载设定失败：${reason}`);
          throw error;
        }
      },
      // Discards the result when the page closes, so that each visit loads the current settings.
      gcTime: 0,
    },
    queryClient,
  );
  // Loads this copy again if a page above this one has put another copy into the draft store.
  useFocusEffect(
    useCallback(() => {
      isInFront.current = true;
      if (store.getState().forkUserId !== forkUserId) void refetch({ cancelRefetch: false });
      return () => {
        isInFront.current = false;
      };
    }, [forkUserId, refetch]),
  );

  return {
    /**
     * True until the settings have loaded, because they may replace the text in the draft store.
     */
    loading: isFetching || (!isLoaded && error === null),
    /** Whether loading has failed. Nothing can be edited until `retry` succeeds. */
    hasFailed: error !== null && !isFetching,
    error,
    retry: () => void refetch(),
    saving,
    resetting,
    nickname: isLoaded ? trimText(state.draft.userFields.nickname) || trimText(state.nickname) : '',
    effectiveDraft: state.draft,
    draftRevision: state.opening,
    getDraft: () => store.getState().draft,
    /** Lets AI features check whether the draft has been replaced since their request. */
    captureWork: () => captureOpening(store),
    patchDraft,
    handleSaveSettings: save,
    handleResetSettings: askToReset,
  };
}
