import { useNavigation } from 'expo-router';
import { useState } from 'react';
import type { ColorTone } from '@/shared/color-tone';
import { confirmDeleteCreationBlueprint, type DeleteTexts } from './confirmDeleteCreationBlueprint';
import { runDeleteCreationBlueprint } from './runDeleteCreationBlueprint';

export function useDeleteCreationBlueprint({
  copy,
  theme,
}: {
  copy?: DeleteTexts;
  theme?: ColorTone;
} = {}) {
  const [deleting, setDeleting] = useState(false);
  const navigation = useNavigation();

  const execute = async (targetUserId: string) => {
    setDeleting(true);
    await runDeleteCreationBlueprint({ targetUserId, successMessage: copy?.successMessage });
    setDeleting(false);
  };
  return {
    deleting,
    confirmDeleteBlueprint: (targetUserId: string, name?: string) =>
      confirmDeleteCreationBlueprint({
        targetUserId,
        name,
        copy,
        theme,
        execute,
        isWanted: () => navigation.isFocused(),
      }),
  };
}
