import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import { FULL_CAST_TEXT } from '@/shared/creation/skit/slots';
import { message } from '@/ui/overlays/toast/message';

/**
 * Call this before a character is chosen or written for the open story. If the cast is full, it
 * shows a message and returns false. The member to be replaced doesn't count.
 */
export function checkRoomInCast(replacedId?: string): boolean {
  const hasRoom = SkitDraftHelper.hasRoomInCast(useSkitCreateStore.getState().draft, replacedId);
  if (!hasRoom) message.info(FULL_CAST_TEXT);
  return hasRoom;
}
