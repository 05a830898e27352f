import { useFocusEffect } from 'expo-router';
import { useCallback, useMemo, useState } from 'react';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { useDeletedWorksStore } from '@/features/works/useDeletedWorksStore';
import { collectBoundAgentUserIds } from '@/shared/creation/skit/cast';
import { SKIT_CAST_SOURCE_MAX } from '@/shared/creation/types';
import { useNewest } from '@/ui/hooks/useNewest';
import { message } from '@/ui/overlays/toast/message';
import { SELECTION_LIMIT_TEXT } from './useSkitSelectCharacterActions';

/** Manages the selected characters. To replace a member, the user can select only one. */
export function useCastSelection(replaceCharacterId?: string) {
  const characters = useSkitCreateStore(({ draft }) => draft.profile.characters);
  const replaced = replaceCharacterId
    ? characters.find(({ id }) => id === replaceCharacterId)
    : undefined;
  const boundAgentIds = useMemo(
    () => new Set(collectBoundAgentUserIds(characters.filter((slot) => slot !== replaced))),
    [characters, replaced],
  );
  const [chosenIds, setChosenIds] = useState<readonly string[]>([]);
  const deletedIds = useDeletedWorksStore((state) => state.deletedIds);
  const selectedIds = chosenIds.filter((id) => !deletedIds.has(id));

  // Deselects characters that joined the cast on another page, because their rows are now disabled.
  const newestBoundIds = useNewest(boundAgentIds);
  useFocusEffect(
    useCallback(
      () => setChosenIds((ids) => ids.filter((id) => !newestBoundIds.current.has(id))),
      [newestBoundIds],
    ),
  );

  const select = (userId: string) => {
    if (boundAgentIds.has(userId)) message.info('该角色已在参演列表中');
    else if (replaceCharacterId) setChosenIds([userId]);
    else if (selectedIds.includes(userId)) {
      setChosenIds(selectedIds.filter((id) => id !== userId));
    } else if (selectedIds.length >= SKIT_CAST_SOURCE_MAX) message.info(SELECTION_LIMIT_TEXT);
    else setChosenIds([...selectedIds, userId]);
  };
  const newestSelect = useNewest(select);
  return {
    boundAgentIds,
    selectedIds,
    replaceSkitNickname: replaced?.card.userFields.nickname,
    onSelect: useCallback((userId: string) => newestSelect.current(userId), [newestSelect]),
  };
}
