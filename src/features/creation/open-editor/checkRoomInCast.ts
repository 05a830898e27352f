import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import { FULL_CAST_TEXT } from '@/shared/creation/skit/slots';
import { message } from '@/ui/overlays/toast/message';

/**
 * Returns whether the open story's cast has room for another character, and shows a message if not.
 * Pass `replacedId` if the character replaces a member.
 */
export function checkRoomInCast(replacedId?: string): boolean {
  const hasRoom = SkitDraftHelper.hasRoomInCast(useSkitCreateStore.getState().draft, replacedId);
  if (!hasRoom) message.info(FULL_CAST_TEXT);
  return hasRoom;
}
