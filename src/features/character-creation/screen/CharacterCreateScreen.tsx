import { View } from 'react-native';
import { CharacterCreateIdType } from '@/features/creation/open-editor/CharacterCreateIdType';
import { creationFormSharedStyles } from '@/features/creation-kit/form/creationFormSharedStyles';
import {
  type CharacterCreateParams,
  useCharacterCreateRoute,
} from '../cast-member/useCharacterCreateRoute';
import { BlueprintCharacterCreate } from './BlueprintCharacterCreate';
import { ForkSettingsCharacterCreate } from './ForkSettingsCharacterCreate';
import { LocalDraftCharacterCreate } from './LocalDraftCharacterCreate';

/** One page for a character of one's own, for a copy of another's and for a member of a cast. */
export function CharacterCreateScreen({ searchParams }: { searchParams: CharacterCreateParams }) {
  const { forkUserId, characterId, characterIdType, entry, workId } = searchParams;
  const invalidBoundAgentRoute = useCharacterCreateRoute(searchParams);
  if (invalidBoundAgentRoute) return <View style={creationFormSharedStyles.root} />;
  if (forkUserId) return <ForkSettingsCharacterCreate key={forkUserId} forkUserId={forkUserId} />;

  const isNewSlot = characterIdType === CharacterCreateIdType.LocalDraftPending;
  if (characterId && (isNewSlot || characterIdType === CharacterCreateIdType.LocalDraft)) {
    return (
      <LocalDraftCharacterCreate
        key={characterId}
        characterId={characterId}
        isNewSlot={isNewSlot}
        workId={workId}
      />
    );
  }
  return <BlueprintCharacterCreate characterId={characterId} entry={entry} workId={workId} />;
}
