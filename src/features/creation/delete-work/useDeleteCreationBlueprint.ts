import { useNavigation } from 'expo-router';
import { useState } from 'react';
import { usePressGuard } from '@/ui/controls/usePressGuard';
import { confirmDeleteCreationBlueprint, type DeleteCopy } from './confirmDeleteCreationBlueprint';
import { runDeleteCreationBlueprint } from './runDeleteCreationBlueprint';

type DeleteOptions = { copy?: DeleteCopy; onDeleted?: (targetUserId: string) => void };

/** For a page that shows that its work is being deleted. */
export function useDeleteCreationBlueprint({ copy, onDeleted }: DeleteOptions = {}) {
  const [deleting, setDeleting] = useState(false);
  const guard = usePressGuard();
  const navigation = useNavigation();

  const execute = async (targetUserId: string) => {
    setDeleting(true);
    await runDeleteCreationBlueprint({
      targetUserId,
      successMessage: copy?.successMessage,
      onDeleted,
    });
    setDeleting(false);
  };
  return {
    deleting,
    confirmDeleteBlueprint: (targetUserId: string) =>
      guard(() =>
        confirmDeleteCreationBlueprint({
          targetUserId,
          copy,
          execute,
          isWanted: () => navigation.isFocused(),
        }),
      ),
  };
}
