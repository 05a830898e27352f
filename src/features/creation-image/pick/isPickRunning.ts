import { message } from '@/ui/overlays/toast/message';
import { useCreationImagePickStore } from './useCreationImagePickStore';

/** Asked when the user wants to go on with a pick; tells them when it has ended or been replaced. */
export function isPickRunning(pickId: number): boolean {
  if (useCreationImagePickStore.getState().pickId === pickId) return true;
  message.info('本次选图已结束，请返回后重新选择');
  return false;
}
