import { apiSkitsGetCastSource } from '@/features/creation/fork-settings/api';
import { type CreationPublishResult, continuePublish } from '@/features/creation/publish/writeWork';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { isSignedOutError } from '@/platform/server/ApiClientError';
import { makeQuietOptions } from '@/platform/server/readOptions';
import { ColorTone } from '@/shared/color-tone';
import {
  CREATION_PRIVATE_PUBLISHED_TOAST,
  CREATION_PUBLIC_SUBMITTED_TOAST,
} from '@/shared/creation/hints';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { message } from '@/ui/overlays/toast/message';

const TOAST_OPTIONS = { duration: 6000 };

type BindingTarget = {
  /** Identifies the published character on this device. */
  workKey: number;
  /** The id of the cast slot that the character fills, if any. */
  slotId?: string;
  /** Whether the story is still open and the slot hasn't received another character. */
  isWanted: () => boolean;
};

/**
 * Shows the result of a publish. Binds the character to its cast slot, unless it is in review or
 * `isWanted` returns false. Returns false if the binding fails.
 */
export async function bindPublishedCharacter(
  { submittedForReview, targetUserId }: CreationPublishResult,
  { workKey, slotId, isWanted }: BindingTarget,
): Promise<boolean> {
  if (submittedForReview) {
    message.success(CREATION_PUBLIC_SUBMITTED_TOAST, TOAST_OPTIONS);
    dialog.info({
      theme: ColorTone.Dark,
      style: { alignSelf: 'center', width: 320 },
      title: '角色正在公开审核',
      content: '该角色审核通过前无法在剧本中生效。请待审核通过后，重新发布剧本并更新该角色。',
      confirmText: '知道了',
    });
    return true;
  }
  try {
    if (slotId && isWanted()) {
      await continuePublish(workKey, () => bindSlot(slotId, targetUserId, isWanted));
    }
  } catch (error) {
    if (isSignedOutError(error)) return false;
    const reason = error instanceof Error ? error.message : error;
    message.error(`角色已发布，但写回剧本时出错（${reason}）`, TOAST_OPTIONS);
    return false;
  }
  message.success(CREATION_PRIVATE_PUBLISHED_TOAST, TOAST_OPTIONS);
  return true;
}

async function bindSlot(slotId: string, userId: string, isWanted: () => boolean) {
  const { items } = await apiSkitsGetCastSource(
    { bodyParams: { userIds: [userId] } },
    makeQuietOptions(),
  );
  const [source] = items;
  if (!source) throw new Error('没有找到该角色');
  if (!isWanted()) return;
  const { patchDraft } = useSkitCreateStore.getState();
  patchDraft((draft) => SkitDraftHelper.bindAgentUserId(draft, slotId, source));
}
