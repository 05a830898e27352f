import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import { FULL_CAST_TEXT } from '@/shared/creation/skit/slots';
import { message } from '@/ui/overlays/toast/message';

/**
 * Asked before a character is chosen or written for the open story: false when its cast is full,
 * which the user is told. Whoever is replaced makes room.
 */
export function checkRoomInCast(replacedId?: string): boolean {
  const hasRoom = SkitDraftHelper.hasRoomInCast(useSkitCreateStore.getState().draft, replacedId);
  if (!hasRoom) message.info(FULL_CAST_TEXT);
  return hasRoom;
}
