import { useNavigation, useRoute } from 'expo-router';
import { useCallback } from 'react';
import { useEditorPage } from '@/features/creation-kit/session/useEditorPage';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { isSkitEditorInFront } from './skitEditorPages';

/**
 * Returns the key of the story that a step of the editor shows, or null once another page has
 * opened its own work in the same store. If the user opens another story from one step, both steps
 * switch to it.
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
