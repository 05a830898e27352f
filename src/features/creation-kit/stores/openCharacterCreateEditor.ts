import { router } from 'expo-router';
import { useCharacterCreateStore } from './useCharacterCreateStore';

/** Opens the editor on a new character. */
export function openCharacterCreateEditor(): void {
  useCharacterCreateStore.getState().reset();
  router.navigate('/character-create');
}
