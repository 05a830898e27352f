import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { useStore } from 'zustand';
import { noteOpening } from '@/features/creation-kit/session/noteOpening';
import { useSessionGuard } from '@/features/creation-kit/session/useSessionGuard';
import { showFailure } from '@/platform/server/showFailure';
import { AgentMode } from '@/shared/chat/sessions';
import type { CharacterDraftPatch } from '@/shared/creation/draft-patch';
import { type CharacterForkSettings, toForkSettings } from '@/shared/creation/fork-settings';
import type { CharacterDraft } from '@/shared/creation/types';
import { trimText } from '@/shared/util/text';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { message } from '@/ui/overlays/toast/message';
import { apiForkCustomGetBlueprintSettings, apiForkCustomGetSettings } from './api';
import { confirmForkSettingsReset, confirmForkSettingsSaved } from './confirmForkSettings';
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
import { saveForkSettings } from './saveForkSettings';

type ForkCustomEditorOptions = {
  forkUserId: string;
  /** Runs just before the story opens in place of the editor. */
  onClose: () => void;
};

/** Edits the viewer's own copy of somebody else's character. */
export function useForkCustomEditor({ forkUserId, onClose }: ForkCustomEditorOptions) {
  const store = getForkDraftStore(forkUserId);
  const state = useStore(store);
  const note = useSessionGuard(store);
  const guard = usePressGuard();
  const [saving, setSaving] = useState(false);
  const [resetting, setResetting] = useState(false);
  const params = { forkUserId };

  const { isFetching, error, refetch } = useQuery({
    queryKey: ['fork-settings', forkUserId],
    queryFn: async () => {
      try {
        const { saved } = store.getState();
        const answer = await apiForkCustomGetSettings({ params });
        if (!answer?.settings) throw new Error('设定为空');
        // What a save has written meanwhile may be newer than the answer.
        if (store.getState().saved === saved) loadFork(store, answer as CharacterForkAnswer);
        return true;
      } catch (error) {
        showFailure('加载设定失败：', error);
        throw error;
      }
    },
    // Each visit begins with the settings as they are now.
    gcTime: 0,
  });

  const effectiveDraft = resolveForkDraft(state);

  const save = async (draft: CharacterDraft) => {
    const { saved, patch } = store.getState();
    if (!saved) return;
    const settings = toForkSettings(draft as CharacterForkSettings);
    if (!patch && isSameForkDraft(settings, saved.settings)) {
      message.info('请先修改内容后再保存');
      return;
    }
    patchFork(store, settings);
    markForkSent(store, settings);
    const { patch: sentPatch } = store.getState();
    const { isSameOpening, isInFront } = note();
    setSaving(true);
    try {
      await saveForkSettings(forkUserId, settings);
    } catch (error) {
      if (isSameOpening()) showFailure('保存失败：', error);
      return;
    } finally {
      setSaving(false);
    }
    if (!isSameOpening()) return;
    markForkSaved(store, settings, sentPatch);
    if (isInFront()) {
      confirmForkSettingsSaved({
        forkUserId,
        agent_mode: AgentMode.Character,
        onClose,
        isWanted: isInFront,
      });
    } else {
      message.success('设定已保存');
    }
  };

  const reset = async () => {
    const { isSameOpening } = note();
    setResetting(true);
    try {
      const answer = await apiForkCustomGetBlueprintSettings({ params });
      if (!answer?.settings) throw new Error('蓝本设定为空');
      if (!isSameOpening()) return;
      replaceFork(store, answer.settings as CharacterForkSettings);
      message.info('已重置为最新版本设定，保存后生效');
    } catch (error) {
      if (isSameOpening()) showFailure('重置失败：', error);
    } finally {
      setResetting(false);
    }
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
    hasUnsavedChanges: state.patch !== null,
    /** The draft of this moment, which can be newer than the one that is drawn. */
    getDraft: () => resolveForkDraft(store.getState()),
    /** For the AI texts of the form, which can come after the draft was replaced. */
    noteWork: () => noteOpening(store),
    patchDraft: (patch: CharacterDraftPatch) => patchFork(store, patch),
    handleSaveSettings: (draft = resolveForkDraft(store.getState())) => guard(() => save(draft)),
    handleResetSettings: () =>
      confirmForkSettingsReset({ busy: saving || resetting, onConfirm: () => guard(reset) }),
  };
}
