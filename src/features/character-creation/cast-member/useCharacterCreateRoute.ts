import { useEffect } from 'react';
import { isInvalidBoundAgentRoute } from '@/features/creation/open-editor/CharacterCreateIdType';
import { routerBackOrReplace } from '@/ui/chrome/routerBackOrReplace';
import { message } from '@/ui/overlays/toast/message';

export type CharacterCreateParams = {
  forkUserId?: string;
  /** The id of a slot in the open story's cast, or of a new slot. */
  characterId?: string;
  characterIdType?: string;
  entry?: string;
  /** The id of the open work, so that it can be opened again after a browser reload. */
  workId?: string;
  /** The id of the story that the cast member belongs to, or of the viewer's copy of that story. */
  skitId?: string;
  skitForkId?: string;
};

/** The story that the edited cast member belongs to. */
export type SkitOfMember = { id?: string; goBackToSkit: () => void };

/**
 * Returns true if the address lacks the id of its cast slot. The user then sees a message and
 * returns to the previous page.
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
