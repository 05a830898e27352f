import { useCharacterCreateStore } from '@/features/creation-kit/stores/useCharacterCreateStore';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { useDeletedWorksStore } from '@/features/works/useDeletedWorksStore';
import { showTapFailure } from '@/platform/server/showFailure';
import { message, withLoading } from '@/ui/overlays/toast/message';
import { apiCreationDeleteBlueprint } from './api';

type DeleteOptions = {
  targetUserId: string;
  successMessage?: string;
  onDeleted?: (targetUserId: string) => void;
};

/** Deletes one of the user's own works. Shows a failure instead of throwing it. */
export async function runDeleteCreationBlueprint({
  targetUserId,
  successMessage = '已删除该角色',
  onDeleted,
}: DeleteOptions): Promise<void> {
  try {
    await withLoading('正在删除…', () => apiCreationDeleteBlueprint({ params: { targetUserId } }));
  } catch (error) {
    showTapFailure(error);
    return;
  }
  message.success(successMessage);
  useDeletedWorksStore.getState().markWorkDeleted(targetUserId);
  onDeleted?.(targetUserId);
  // `forget` comes last, because `onDeleted` may first have to close an editor that shows the work.
  useCharacterCreateStore.getState().forget(targetUserId);
  useSkitCreateStore.getState().forget(targetUserId);
}
