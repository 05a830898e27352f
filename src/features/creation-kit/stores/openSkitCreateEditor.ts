import { router } from 'expo-router';
import { useSkitCreateStore } from './useSkitCreateStore';

/** Opens the editor for a new story. With `afresh` it is empty even if there is an unsaved one. */
export function openSkitCreateEditor({
  afresh,
  replace_route = false,
}: {
  afresh?: boolean;
  replace_route?: boolean;
} = {}): void {
  useSkitCreateStore.getState().startNew({ afresh });
  // Works from both steps of the editor, and leaves no other editor below in the stack.
  if (replace_route) router.dismissTo('/skit-create-step2');
  else router.navigate('/skit-create-step2');
}
