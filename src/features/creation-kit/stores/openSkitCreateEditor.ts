import { router } from 'expo-router';
import { useSkitCreateStore } from './useSkitCreateStore';

/**
 * Opens the editor for a new story. With `forceEmpty`, it starts empty even if there is an unsaved
 * new story.
 */
export function openSkitCreateEditor({
  forceEmpty,
  replace_route = false,
}: {
  forceEmpty?: boolean;
  replace_route?: boolean;
} = {}): void {
  useSkitCreateStore.getState().startNew({ forceEmpty });
  // `dismissTo` works from both steps of the editor, and leaves no other editor below in the stack.
  if (replace_route) router.dismissTo('/skit-create-step2');
  else router.navigate('/skit-create-step2');
}
