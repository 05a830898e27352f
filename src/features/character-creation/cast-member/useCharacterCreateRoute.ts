import { useEffect } from 'react';
import { isInvalidBoundAgentRoute } from '@/features/creation/open-editor/CharacterCreateIdType';
import { routerBackOrReplace } from '@/ui/chrome/routerBackOrReplace';
import { message } from '@/ui/overlays/toast/message';

export type CharacterCreateParams = {
  /** The copy to customise. */
  forkUserId?: string;
  /** A slot in the cast of the story that is being written. */
  characterId?: string;
  characterIdType?: string;
  entry?: string;
  /** The open work, for a reload. */
  workId?: string;
  /** The story of the cast, or the viewer's copy of one. */
  skitId?: string;
  skitForkId?: string;
};

/** For a member of a cast. */
export type SkitOfMember = { id?: string; leadBack: () => void };

/** Whether the address lacks the slot that it is meant for, which leads back. */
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
