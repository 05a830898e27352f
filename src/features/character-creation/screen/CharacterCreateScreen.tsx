import { useLocalSearchParams } from 'expo-router';
import { BlueprintCharacterCreate } from './BlueprintCharacterCreate';
import { ForkSettingsCharacterCreate } from './ForkSettingsCharacterCreate';

type RouteParams = { forkUserId?: string; characterId?: string; entry?: string };

export function CharacterCreateScreen() {
  const { forkUserId, characterId, entry } = useLocalSearchParams<RouteParams>();
  if (forkUserId) return <ForkSettingsCharacterCreate forkUserId={forkUserId} />;
  return <BlueprintCharacterCreate characterId={characterId} entry={entry} />;
}
