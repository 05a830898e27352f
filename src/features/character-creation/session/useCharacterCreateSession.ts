import { useCallback, useEffect } from 'react';
import { useShallow } from 'zustand/react/shallow';
import { readOpenWork } from '@/features/creation/publish/readOpenWork';
import { runPublish } from '@/features/creation/publish/runPublish';
import { runSave } from '@/features/creation/publish/runSave';
import { useOwnWork } from '@/features/creation/publish/useOwnWork';
import { useRejectedVersionRestorePrompt } from '@/features/creation/publish/useRejectedVersionRestorePrompt';
import { captureOpening } from '@/features/creation-kit/session/captureOpening';
import { useSessionGuard } from '@/features/creation-kit/session/useSessionGuard';
import { hasUnsavedChanges } from '@/features/creation-kit/stores/draftTexts';
import { useCharacterCreateStore } from '@/features/creation-kit/stores/useCharacterCreateStore';
import { useHasUnsavedChanges } from '@/features/creation-kit/stores/useHasUnsavedChanges';
import { AgentAccessPermit } from '@/shared/chat/sessions';
import { type CharacterDraftPatch, mergeCreationDraftPatch } from '@/shared/creation/draft-patch';
import type { CharacterDraft } from '@/shared/creation/types';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { message, withLoading } from '@/ui/overlays/toast/message';
import { type PublishedCharacter, showPublishResult } from './showPublishResult';

type SessionOptions = {
  /** Called after a publish instead of `showPublishResult`. */
  onPublished?: (published: PublishedCharacter) => unknown;
};

const getDraft = () => useCharacterCreateStore.getState().draft;
const captureWork = () => captureOpening(useCharacterCreateStore);

/**
 * Edits one of the user's own characters in the draft store. Flush the form before saving or
 * publishing, because both send the stored draft.
 */
export function useCharacterCreateSession({
  onPublished = showPublishResult,
}: SessionOptions = {}) {
  const store = useCharacterCreateStore;
  // Doesn't select the whole draft, because each change to it would re-render the page.
  const { targetUserId, hasLiveVersion, draftRevision, isPublic } = useCharacterCreateStore(
    useShallow((state) => ({
      targetUserId: state.targetUserId,
      hasLiveVersion: state.hasLiveVersion,
      draftRevision: state.opening,
      isPublic: state.draft.access_permit === AgentAccessPermit.Public,
    })),
  );
  const hasDraftUnsavedChanges = useHasUnsavedChanges(store);

  const captureSession = useSessionGuard(store);
  const guard = usePressGuard();
  const { refreshMeta, ...ownWork } = useOwnWork({
    store,
    targetUserId,
    onLoaded: (work, id) => {
      store.getState().loadForEdit({
        draft: work.draft as CharacterDraft,
        targetUserId: id,
        hasLiveVersion: work.current_version_id != null,
      });
    },
  });
  const { meta, switchDraft } = ownWork;
  const isPublished = Boolean(meta?.current_public_version_id);
  useEffect(() => {
    if (isPublished) store.getState().setHasLiveVersion(true);
  }, [store, isPublished]);
  useRejectedVersionRestorePrompt({
    targetUserId,
    meta,
    hasUnsavedChanges: hasDraftUnsavedChanges,
    switchDraft,
  });

  const readWork = () => readOpenWork(store, store.getState());

  /** Checks with the server, because a saved draft may still be unpublished. */
  const hasNothingToPublish = async () => {
    const state = store.getState();
    if (!state.hasLiveVersion || hasUnsavedChanges(state)) return false;
    const newest = await withLoading('正在发布…', refreshMeta);
    return newest?.has_local_draft === false;
  };

  const publish = async () => {
    const { isSameOpening, isInFront } = captureSession();
    // Read before the check, because the author can continue typing while it runs.
    const work = readWork();
    if (await hasNothingToPublish()) {
      if (isSameOpening()) message.info('请先修改内容后再发布');
      return;
    }
    if (!isSameOpening()) return;
    const result = await runPublish(work, {
      loadingText: hasLiveVersion ? '正在发布…' : '正在创建角色…',
      errorMessagePrefix: '发布失败：',
    });
    if (!result) return;
    // A version in review is not live yet.
    if (!result.submittedForReview) store.getState().setHasLiveVersion(true, work.workKey);
    if (isSameOpening()) await onPublished({ ...result, isInFront });
  };

  const patchDraft = useCallback((patch: CharacterDraftPatch) => {
    useCharacterCreateStore
      .getState()
      .patchDraft((draft) => mergeCreationDraftPatch({}, draft, patch) as CharacterDraft);
  }, []);
  const handleTogglePublic = useCallback(
    (isPublic: boolean) =>
      patchDraft({
        access_permit: isPublic ? AgentAccessPermit.Public : AgentAccessPermit.Private,
      }),
    [patchDraft],
  );

  return {
    ...ownWork,
    targetUserId,
    draftRevision,
    isPublic,
    hasLiveVersion,
    hasDraftUnsavedChanges,
    headerTitle: hasLiveVersion ? '编辑角色' : '创建角色',
    getDraft,
    captureWork,
    patchDraft,
    handleTogglePublic,
    handleSaveDraft: () => guard(() => runSave(store, readWork())),
    handlePublish: () => guard(publish),
  };
}
