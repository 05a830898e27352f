import { router, useNavigation } from 'expo-router';
import { useRef } from 'react';
import { captureOpening } from '@/features/creation-kit/session/captureOpening';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { ROUTE_CONFIG } from '@/platform/navigation/routeConfig';
import { usePageClosed } from '@/ui/hooks/usePageClosed';
import { isSkitEditorPage } from './skitEditorPages';

/**
 * Closes the editor's pages and then empties its store. In the other order, the pages would show an
 * empty story, and a copy would load again.
 */
export function useCloseSkitEditor() {
  const navigation = useNavigation();
  const shouldEmptyStore = useRef<() => boolean>(() => false);
  usePageClosed(() => {
    // Keeps other unsaved texts of the story, such as changes to a cast member.
    if (shouldEmptyStore.current()) useSkitCreateStore.getState().startNew({ forceEmpty: true });
  });

  const leave = (countPagesToClose: (names: string[]) => number) => {
    shouldEmptyStore.current = captureOpening(useSkitCreateStore);
    const names = (navigation.getState()?.routes ?? []).map(({ name }) => name);
    const count = Math.min(countPagesToClose(names), names.length - 1);
    if (count > 0) router.dismiss(count);
    // After a reload, the stack may contain only the editor. The default page then replaces it.
    if (names.slice(0, names.length - count).every(isSkitEditorPage)) {
      router.replace(ROUTE_CONFIG.DEFAULT_AUTHENTICATED_URL);
    }
  };
  return {
    closeEditor: () =>
      leave((names) => names.length - 1 - names.findLastIndex((name) => !isSkitEditorPage(name))),
    /** Closes all pages above the first one. */
    closeAll: () => leave((names) => names.length - 1),
  };
}
