import { router } from 'expo-router';
import { useSkitCreateStore } from './useSkitCreateStore';

/** Opens the editor on a new story. */
export function openSkitCreateEditor(): void {
  useSkitCreateStore.getState().reset();
  router.push('/skit-create-step2');
}
