import { useFocusEffect } from 'expo-router';
import { useCallback } from 'react';
import { loadSkitForkIntoCreateStore } from '@/features/creation/fork-settings/skitFork';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { showFailure } from '@/platform/server/showFailure';
import { useIsRestored } from '@/platform/storage/keepForUser';
import { routerBackOrReplace } from '@/ui/chrome/routerBackOrReplace';

/**
 * Returns whether the editor's store contains the user's copy of a story with its unsaved text, and
 * loads the copy if not. Loads only while the page is focused, so that the copy doesn't replace a
 * work that is being edited on a page above.
 */
export function useForkInStore(forkUserId: string): boolean {
  const isLoaded = useSkitCreateStore((state) => state.skitUserId === forkUserId);
  const isRestored = useIsRestored();
  useFocusEffect(
    useCallback(() => {
      if (isLoaded || !isRestored) return;
      let isWanted = true;
      loadSkitForkIntoCreateStore(forkUserId, () => isWanted).catch((error) => {
        if (!isWanted) return;
        showFailure(error, (reason) => `加载设定失败：${reason}`);
        routerBackOrReplace();
      });
      return () => {
        isWanted = false;
      };
    }, [forkUserId, isLoaded, isRestored]),
  );
  return isLoaded && isRestored;
}
