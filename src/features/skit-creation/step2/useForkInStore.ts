import { useFocusEffect } from 'expo-router';
import { useCallback } from 'react';
import { loadSkitForkIntoCreateStore } from '@/features/creation/fork-settings/skitFork';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { showFailure } from '@/platform/server/showFailure';
import { useIsRestored } from '@/platform/storage/keepForUser';
import { routerBackOrReplace } from '@/ui/chrome/routerBackOrReplace';

/**
 * Tells whether the store holds the copy, and loads it if not. Only in front: a page further down
 * would take the store away from the work that is edited above it.
 */
export function useForkInStore(forkUserId: string): boolean {
  const isHeld = useSkitCreateStore((state) => state.skitUserId === forkUserId);
  const isRestored = useIsRestored();
  useFocusEffect(
    useCallback(() => {
      if (isHeld || !isRestored) return;
      let isWanted = true;
      loadSkitForkIntoCreateStore(forkUserId, () => isWanted).catch((error) => {
        if (!isWanted) return;
        showFailure(error, (reason) => `加载设定失败：${reason}`);
        routerBackOrReplace();
      });
      return () => {
        isWanted = false;
      };
    }, [forkUserId, isHeld, isRestored]),
  );
  return isHeld;
}
