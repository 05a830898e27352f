import { router, useNavigation } from 'expo-router';
import { useRef } from 'react';
import { captureOpening } from '@/features/creation-kit/session/captureOpening';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { ROUTE_CONFIG } from '@/platform/navigation/routeConfig';
import { usePageLeft } from '@/ui/hooks/usePageLeft';
import { isSkitEditorPage } from './skitEditorPages';

/**
 * Closes both steps and empties the store once they have gone: before, they would show an empty
 * story, and a copy would load itself again.
 */
export function useCloseSkitEditor() {
  const navigation = useNavigation();
  const isFinished = useRef<() => boolean>(() => false);
  usePageLeft(() => {
    // What is still unsaved around the story, such as a member of its cast, goes on waiting.
    if (isFinished.current()) useSkitCreateStore.getState().startNew({ afresh: true });
  });

  const leave = (countPages: (names: string[]) => number) => {
    isFinished.current = captureOpening(useSkitCreateStore);
    const names = (navigation.getState()?.routes ?? []).map(({ name }) => name);
    const count = Math.min(countPages(names), names.length - 1);
    if (count > 0) router.dismiss(count);
    // After a reload the editor may be all there is: something else must lie under the next page.
    if (names.slice(0, names.length - count).every(isSkitEditorPage)) {
      router.replace(ROUTE_CONFIG.DEFAULT_AUTHENTICATED_URL);
    }
  };
  return {
    closeEditor: () =>
      leave((names) => names.length - 1 - names.findLastIndex((name) => !isSkitEditorPage(name))),
    /** Closes all that lies above the first page. */
    closeAll: () => leave((names) => names.length - 1),
  };
}
