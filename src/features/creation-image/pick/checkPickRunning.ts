import { message } from '@/ui/overlays/toast/message';
import { useCreationImagePickStore } from './useCreationImagePickStore';

/**
 * Whether the pick is still running. If it has ended or was replaced, shows a message. So call this
 * only when the user tries to continue the pick.
 */
export function checkPickRunning(pickId: number): boolean {
  if (useCreationImagePickStore.getState().pickId === pickId) return true;
  message.info('本次选图已结束，请返回后重新选择');
  return false;
}
