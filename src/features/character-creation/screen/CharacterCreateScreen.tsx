import { View } from 'react-native';
import { CharacterCreateIdType } from '@/features/creation/open-editor/CharacterCreateIdType';
import { creationFormSharedStyles } from '@/features/creation-kit/form/creationFormSharedStyles';
import { CharacterFormKind } from '@/shared/creation/form-schema';
import { routerBackOrReplace } from '@/ui/chrome/routerBackOrReplace';
import {
  type CharacterCreateParams,
  useCharacterCreateRoute,
} from '../cast-member/useCharacterCreateRoute';
import { BlueprintCharacterCreate } from './BlueprintCharacterCreate';
import { ForkSettingsCharacterCreate } from './ForkSettingsCharacterCreate';
import { LocalDraftCharacterCreate } from './LocalDraftCharacterCreate';

/** Edits one of the user's own characters, the user's copy of a character, or a cast member. */
export function CharacterCreateScreen({ searchParams }: { searchParams: CharacterCreateParams }) {
  const { forkUserId, characterId, characterIdType, entry, workId, skitId, skitForkId } =
    searchParams;
  const invalidBoundAgentRoute = useCharacterCreateRoute(searchParams);
  if (invalidBoundAgentRoute) return <View style={creationFormSharedStyles.root} />;
  if (forkUserId) return <ForkSettingsCharacterCreate key={forkUserId} forkUserId={forkUserId} />;

  const skit = {
    id: skitForkId ?? skitId,
    // After a browser reload there is no page to go back to, so the story's editor opens instead.
    goBackToSkit: () => {
      const params = { workId: skitId, forkUserId: skitForkId };
      routerBackOrReplace({ fallbackRoute: { pathname: '/skit-create-step2', params } });
    },
  };
  const isNewSlot = characterIdType === CharacterCreateIdType.LocalDraftPending;
  if (characterId && (isNewSlot || characterIdType === CharacterCreateIdType.LocalDraft)) {
    return (
      <LocalDraftCharacterCreate characterId={characterId} isNewSlot={isNewSlot} skit={skit} />
    );
  }
  const isFromSkit = entry === CharacterFormKind.SkitCast;
  return (
    <BlueprintCharacterCreate
      characterId={characterId}
      skit={isFromSkit ? skit : undefined}
      workId={workId}
    />
  );
}
