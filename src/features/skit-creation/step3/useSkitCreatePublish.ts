import { runPublish } from '@/features/creation/publish/runPublish';
import { useSessionGuard } from '@/features/creation-kit/session/useSessionGuard';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { openBlueprintShowcasePage } from '@/features/works/openBlueprintShowcasePage';
import {
  CREATION_PRIVATE_PUBLISHED_TOAST,
  CREATION_PUBLIC_SUBMITTED_TOAST,
} from '@/shared/creation/hints';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { message } from '@/ui/overlays/toast/message';
import { readOpenSkit } from '../saving/readOpenSkit';
import { useCloseSkitEditor } from '../saving/useCloseSkitEditor';

/** Publishes the open story. Then opens the story's page if the user is still on the last step. */
export function useSkitCreatePublish() {
  const captureSession = useSessionGuard(useSkitCreateStore);
  const guard = usePressGuard();
  const { closeAll } = useCloseSkitEditor();

  const publish = async () => {
    const { isInFront } = captureSession();
    const result = await runPublish(readOpenSkit(), {
      loadingText: '正在发布剧本…',
      errorMessagePrefix: '发布剧本失败：',
    });
    if (!result) return;
    message.success(
      result.submittedForReview
        ? CREATION_PUBLIC_SUBMITTED_TOAST
        : CREATION_PRIVATE_PUBLISHED_TOAST,
    );
    if (!isInFront()) return;
    closeAll();
    openBlueprintShowcasePage({ userId: result.targetUserId });
  };
  return () => guard(publish);
}
