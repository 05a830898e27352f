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
};

/** What the character editor is opened on; an address that lacks its slot leads back. */
export function useCharacterCreateRoute(params: CharacterCreateParams) {
  const { characterId, characterIdType } = params;
  const invalidBoundAgentRoute = isInvalidBoundAgentRoute({ characterIdType, characterId });
  useEffect(() => {
    if (!invalidBoundAgentRoute) return;
    message.error('角色槽位信息缺失，请返回剧本后重新进入');
    routerBackOrReplace();
  }, [invalidBoundAgentRoute]);
  return { ...params, invalidBoundAgentRoute };
}
