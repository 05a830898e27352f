import { useNavigation, useRoute } from 'expo-router';
import { useCallback } from 'react';
import { useEditorPage } from '@/features/creation-kit/session/useEditorPage';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { isSkitEditorInFront } from './skitEditorPages';

/**
 * Returns the key of the story that a step shows, or null if another editor has replaced it. A
 * story that is opened from one step appears in both.
 */
export function useSkitPage(): number | null {
  const navigation = useNavigation();
  const { key } = useRoute();
  const isInFront = useCallback(
    () => isSkitEditorInFront(navigation.getState(), key),
    [navigation, key],
  );
  return useEditorPage(useSkitCreateStore, isInFront);
}
