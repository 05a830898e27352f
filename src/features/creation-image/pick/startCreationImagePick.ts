import { showFailure } from '@/platform/server/showFailure';
import { message } from '@/ui/overlays/toast/message';
import type { CreationImagePickRequest } from '../types';
import { findStoredDescription } from './findStoredDescription';
import { useCreationImagePickStore } from './useCreationImagePickStore';

/** Starts a pick and returns its id. The caller has to let the user choose a source. */
export function startCreationImagePick(request: CreationImagePickRequest): number {
  const { onPicked, successMessage } = request;
  const isSameOpening = request.captureWork?.();
  const description = findStoredDescription(request, isSameOpening);
  return useCreationImagePickStore.getState().beginPick({
    ...request,
    description,
    onPicked: (result, generatedFrom) => {
      if (isSameOpening && !isSameOpening()) return;
      try {
        onPicked(result);
      } catch (error) {
        // Doesn't rethrow the error, because the caller still has to close the pages of the pick.
        console.error('[startCreationImagePick]', error);
        showFailure(error, '图片设置失败');
        return;
      }
      if (generatedFrom !== null) description?.forget(generatedFrom);
      if (successMessage) message.success(successMessage);
    },
  });
}
