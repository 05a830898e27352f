import { router } from 'expo-router';
import { useSkitCreateStore } from './useSkitCreateStore';

/** Opens the editor on a new story. */
export function openSkitCreateEditor(): void {
  useSkitCreateStore.getState().reset();
  router.navigate('/skit-create-step2');
}
