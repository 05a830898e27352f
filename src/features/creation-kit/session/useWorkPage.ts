import { useFocusEffect } from 'expo-router';
import { useCallback, useRef } from 'react';
import { routerBackOrReplace } from '@/ui/chrome/routerBackOrReplace';

type WorkSource = { getState: () => { workKey: number } };

/**
 * Closes the page if the draft store holds another work when the page comes to the front. This
 * happens if another editor page in the stack has used the same store.
 * `isHere` returns whether the store still holds the page's work. Call `adopt` after the page
 * itself has put another work into the store.
 */
export function useWorkPage(source: WorkSource) {
  const ownKey = useRef(source.getState().workKey);
  const isHere = useCallback(() => source.getState().workKey === ownKey.current, [source]);
  const adopt = useCallback(() => {
    ownKey.current = source.getState().workKey;
  }, [source]);
  useFocusEffect(
    useCallback(() => {
      if (!isHere()) routerBackOrReplace();
    }, [isHere]),
  );
  return { isHere, adopt };
}
