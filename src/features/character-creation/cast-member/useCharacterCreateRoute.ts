import { useEffect } from 'react';
import { isInvalidBoundAgentRoute } from '@/features/creation/open-editor/CharacterCreateIdType';
import { routerBackOrReplace } from '@/ui/chrome/routerBackOrReplace';
import { message } from '@/ui/overlays/toast/message';

export type CharacterCreateParams = {
  forkUserId?: string;
  /** The id of a cast slot. The story may not have this slot yet. */
  characterId?: string;
  characterIdType?: string;
  entry?: string;
  /** The id of the open work, so that it can be opened again after a browser reload. */
  workId?: string;
  /** The cast member's story: `skitForkId` for the viewer's copy of it, otherwise `skitId`. */
  skitId?: string;
  skitForkId?: string;
};

/** The story from whose cast the editor was opened. */
export type SkitOfMember = { id?: string; goBackToSkit: () => void };

/**
 * Returns true if the URL is for a cast member from the library but lacks the id of the cast slot.
 * In that case, shows a message and leaves the page.
 */
export function useCharacterCreateRoute({
  characterId,
  characterIdType,
}: CharacterCreateParams): boolean {
  const invalidBoundAgentRoute = isInvalidBoundAgentRoute({ characterIdType, characterId });
  useEffect(() => {
    if (!invalidBoundAgentRoute) return;
    message.error('角色槽位信息缺失，请返回剧本后重新进入');
    routerBackOrReplace();
  }, [invalidBoundAgentRoute]);
  return invalidBoundAgentRoute;
}
