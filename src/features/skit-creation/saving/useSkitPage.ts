import { useNavigation, useRoute } from 'expo-router';
import { useCallback } from 'react';
import { useEditorPage } from '@/features/creation-kit/session/useEditorPage';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { isSkitEditorInFront } from './skitEditorPages';

/** For both steps of a story of the user's own: what is begun from either of them is open in both. */
export function useSkitPage(): number | null {
  const navigation = useNavigation();
  const { key } = useRoute();
  const isInFront = useCallback(
    () => isSkitEditorInFront(navigation.getState(), key),
    [navigation, key],
  );
  return useEditorPage(useSkitCreateStore, isInFront);
}
