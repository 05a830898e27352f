import { useFocusEffect } from 'expo-router';
import { useCallback, useRef } from 'react';
import { routerBackOrReplace } from '@/ui/chrome/routerBackOrReplace';

type WorkSource = { getState: () => { workKey: number } };

/**
 * Two editors can lie in one stack over one store. A page whose work has left the store closes when
 * it comes to the front. `isHere` tells whether the store still holds the page's work; `adopt` is for
 * a page that has put another one there itself.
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
