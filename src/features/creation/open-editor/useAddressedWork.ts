import { useFocusEffect, useLocalSearchParams, useNavigation } from 'expo-router';
import { useCallback, useState } from 'react';
import { showFailure } from '@/platform/server/showFailure';
import { useIsRestored } from '@/platform/storage/keepForUser';
import { routerBackOrReplace } from '@/ui/chrome/routerBackOrReplace';
import { loadWork } from './openCreationEditor';

/**
 * Loads the work whose id is in the page's URL, because an editor page can be reloaded in a
 * browser. Returns false until the draft store holds the work with its unsaved text, and always
 * true after that.
 */
export function useAddressedWork(openWorkId: string | null, workId: string | undefined): boolean {
  const isRestored = useIsRestored();
  const isOpen = !workId || workId === openWorkId;
  const [isReady, setReady] = useState(isRestored && isOpen);
  useFocusEffect(
    useCallback(() => {
      if (isReady || !isRestored) return;
      if (isOpen) {
        setReady(true);
        return;
      }
      let isWanted = true;
      loadWork(workId, () => isWanted).then(
        () => isWanted && setReady(true),
        (error) => {
          if (!isWanted) return;
          showFailure(error, (reason) => `打开编辑失败：${reason}`);
          routerBackOrReplace();
        },
      );
      return () => {
        isWanted = false;
      };
    }, [isReady, isRestored, isOpen, workId]),
  );
  return isReady;
}

/**
 * Keeps the id of the open work in the page's URL. A new work gets its id on the first save, and
 * some links to the page lack the id.
 */
export function useWorkAddress(workId: string | null): void {
  const navigation = useNavigation();
  const { workId: urlWorkId } = useLocalSearchParams();
  // Only while the page is in front, because a page that is being replaced has no URL any more.
  useFocusEffect(
    useCallback(() => {
      const newUrlWorkId = workId ?? undefined;
      if (urlWorkId !== newUrlWorkId) navigation.setParams({ workId: newUrlWorkId } as never);
    }, [navigation, urlWorkId, workId]),
  );
}
