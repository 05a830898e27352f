import { router } from 'expo-router';
import { useSkitCreateStore } from './useSkitCreateStore';

/** Opens the editor on a new story; `afresh` keeps an unsaved one from coming back. */
export function openSkitCreateEditor({
  afresh,
  replace_route = false,
}: {
  afresh?: boolean;
  replace_route?: boolean;
} = {}): void {
  useSkitCreateStore.getState().startNew({ afresh });
  // From either step, so that no other editor stays beneath.
  if (replace_route) router.dismissTo('/skit-create-step2');
  else router.navigate('/skit-create-step2');
}
