import { useNavigation, useRoute } from 'expo-router';
import { useEffect } from 'react';
import { useWorkPage } from '@/features/creation-kit/session/useWorkPage';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { isSkitEditorInFront } from './skitEditorPages';

/**
 * For both steps of a story of the user's own: gives the key of the work that is shown, or null once
 * another editor has put its own work into the store. What is begun from either step stays in both.
 */
export function useSkitPage(): number | null {
  const navigation = useNavigation();
  const { key } = useRoute();
  const { isHere, adopt } = useWorkPage(useSkitCreateStore);
  const workKey = useSkitCreateStore((state) => state.workKey);
  useEffect(
    () =>
      useSkitCreateStore.subscribe((state, before) => {
        const isOther = state.workKey !== before.workKey;
        if (isOther && isSkitEditorInFront(navigation.getState(), key)) adopt();
      }),
    [navigation, key, adopt],
  );
  return isHere() ? workKey : null;
}
