import { useFocusEffect } from 'expo-router';
import { useCallback, useRef } from 'react';
import { routerBackOrReplace } from '@/ui/chrome/routerBackOrReplace';

type WorkSource = { getState: () => { workKey: number } };

/**
 * Two editor pages in one stack can share a store. If the store holds another page's work when a
 * page comes to the front, the page closes.
 * `isHere` returns whether the store still holds the page's work. A page that puts another work
 * into the store itself calls `adopt` afterwards.
 */
export function useWorkPage(source: WorkSource) {
  const own = useRef(source.getState().workKey);
  const isHere = useCallback(() => source.getState().workKey === own.current, [source]);
  const adopt = useCallback(() => {
    own.current = source.getState().workKey;
  }, [source]);
  useFocusEffect(
    useCallback(() => {
      if (!isHere()) routerBackOrReplace();
    }, [isHere]),
  );
  return { isHere, adopt };
}
