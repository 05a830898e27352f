import { useIsFocused } from 'expo-router';
import { useEffect, useRef } from 'react';
import { noteOpening, type OpeningSource } from '@/features/creation-kit/session/noteOpening';
import { showFailure } from '@/platform/server/showFailure';
import { ColorTone } from '@/shared/color-tone';
import { PendingReviewVersionStatus } from '@/shared/config/settings';
import type { CreationPublishMeta } from '@/shared/creation/blueprint';
import { useNewest } from '@/ui/controls/useNewest';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { message, withLoading } from '@/ui/overlays/toast/message';
import { apiCreationRestoreDraftFromVersion } from './api';

type PromptOptions = {
  store: OpeningSource;
  targetUserId: string | null;
  meta: CreationPublishMeta | null;
  ready: boolean;
  /** The editor holds changes that taking up the rejected version would drop. */
  hasUnsavedChanges: boolean;
  /** The rejected version has become the saved draft. */
  onRestored: () => unknown;
};

/** Offers once, while the editor is open, to go on with the version that the review rejected. */
export function useRejectedVersionRestorePrompt(options: PromptOptions): void {
  const { targetUserId, meta, ready } = options;
  const newest = useNewest(options);
  const wasAsked = useRef(false);
  const isFocused = useIsFocused();
  const rejectedVersionId =
    ready && meta?.pending_review_version_status === PendingReviewVersionStatus.Rejected
      ? meta.pending_review_version_id
      : null;

  useEffect(() => {
    if (!targetUserId || !rejectedVersionId || !isFocused || wasAsked.current) return;
    wasAsked.current = true;
    const { meta: askedMeta, hasUnsavedChanges } = newest.current;
    const dropsDraft = askedMeta?.has_local_draft || hasUnsavedChanges;
    dialog.confirm({
      theme: ColorTone.Dark,
      title: '是否修改被拒版本',
      content: `您可以继续修改被拒版本再进行发布，${dropsDraft ? '当前草稿将丢弃，' : ''}是否继续？`,
      confirmText: '修改被拒版本',
      cancelText: '忽略',
      dismissBeforeConfirm: true,
      onConfirm: async () => {
        const { store } = newest.current;
        const isSameOpening = noteOpening(store);
        const bodyParams = { creationVersionId: rejectedVersionId };
        try {
          await withLoading('加载中…', () =>
            apiCreationRestoreDraftFromVersion({ params: { targetUserId }, bodyParams }),
          );
        } catch (error) {
          showFailure('', error);
          return;
        }
        if (!isSameOpening()) return;
        message.success('已加载被拒版本，您可继续修改啦～');
        await newest.current.onRestored();
      },
    });
  }, [targetUserId, rejectedVersionId, isFocused, newest]);
}
