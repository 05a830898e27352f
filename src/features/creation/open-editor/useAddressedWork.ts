import { useFocusEffect, useLocalSearchParams, useNavigation } from 'expo-router';
import { useCallback, useEffect, useState } from 'react';
import { showFailure } from '@/platform/server/showFailure';
import { useIsRestored } from '@/platform/storage/keepForUser';
import { routerBackOrReplace } from '@/ui/chrome/routerBackOrReplace';
import { loadWork } from './openCreationEditor';

/**
 * In a browser an editor can be loaded anew: its address names the work. Tells whether the store holds
 * that work by now, with what the device has kept. Once it does, it is for the page to follow the store.
 */
export function useAddressedWork(openId: string | null, workId: string | undefined): boolean {
  const isRestored = useIsRestored();
  const isOpen = !workId || workId === openId;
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
 * For the page of the open work, whose first save gives it a name. Whoever leads back to the page may
 * leave that out.
 */
export function useWorkAddress(workId: string | null): void {
  const navigation = useNavigation();
  const { workId: addressed } = useLocalSearchParams();
  useEffect(() => {
    const wanted = workId ?? undefined;
    if (addressed !== wanted) navigation.setParams({ workId: wanted } as never);
  }, [navigation, addressed, workId]);
}
