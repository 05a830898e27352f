import { useIsFocused } from 'expo-router';
import { useEffect, useRef } from 'react';
import { ColorTone } from '@/shared/color-tone';
import { type CreationPublishMeta, PendingReviewVersionStatus } from '@/shared/creation/blueprint';
import { useNewest } from '@/ui/hooks/useNewest';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { useDialogStore } from '@/ui/overlays/dialog/useDialogStore';
import { apiCreationRestoreDraftFromVersion } from './api';
import type { SwitchDraft } from './useDraftSwitch';

type PromptOptions = {
  targetUserId: string | null;
  meta: CreationPublishMeta | null;
  /** Whether the editor has changes that the rejected version would replace. */
  hasUnsavedChanges: boolean;
  switchDraft: SwitchDraft;
};

/** Offers to continue with a rejected version, at most once per visit to the editor. */
export function useRejectedVersionRestorePrompt(options: PromptOptions): void {
  const { targetUserId, meta } = options;
  const newest = useNewest(options);
  const wasShown = useRef(false);
  const isFocused = useIsFocused();
  // The prompt must not replace a dialog that the author hasn't answered yet.
  const isDialogOpen = useDialogStore(({ visible }) => visible);
  const rejectedVersionId =
    meta?.pending_review_version_status === PendingReviewVersionStatus.Rejected
      ? meta.pending_review_version_id
      : null;

  useEffect(() => {
    if (!targetUserId || !rejectedVersionId || !isFocused || isDialogOpen || wasShown.current) {
      return;
    }
    wasShown.current = true;
    const { meta: newestMeta, hasUnsavedChanges } = newest.current;
    const dropsDraft = newestMeta?.has_local_draft || hasUnsavedChanges;
    dialog.confirm({
      theme: ColorTone.Dark,
      title: '是否修改被拒版本',
      content: `您可以继续修改被拒版本再进行发布，${dropsDraft ? '当前草稿将丢弃，' : ''}是否继续？`,
      confirmText: '修改被拒版本',
      cancelText: '忽略',
      dismissBeforeConfirm: true,
      onConfirm: () => {
        const bodyParams = { creationVersionId: rejectedVersionId };
        return newest.current.switchDraft({
          send: (target, options) =>
            apiCreationRestoreDraftFromVersion({ ...target, bodyParams }, options),
          isDone: ({ pending_review_version_id }, isNewDraft) =>
            isNewDraft || pending_review_version_id !== rejectedVersionId,
          busyText: '正在加载草稿…',
          successText: '已加载被拒版本，您可继续修改啦～',
        });
      },
    });
  }, [targetUserId, rejectedVersionId, isFocused, isDialogOpen, newest]);
}
