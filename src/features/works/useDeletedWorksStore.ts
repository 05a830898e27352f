import { create } from 'zustand';
import type { BlueprintListItem } from '@/shared/works/records';

type DeletedWorksState = {
  deletedIds: ReadonlySet<string>;
  markWorkDeleted: (userId: string) => void;
};

/** The works that the user deleted since the app started. Lists loaded earlier may contain them. */
export const useDeletedWorksStore = create<DeletedWorksState>()((set) => ({
  deletedIds: new Set(),
  markWorkDeleted: (userId) =>
    set(({ deletedIds }) => ({ deletedIds: new Set(deletedIds).add(userId) })),
}));

export function removeDeletedWorks<Work extends Pick<BlueprintListItem, 'user_id'>>(
  works: Work[],
  deletedIds: ReadonlySet<string>,
): Work[] {
  return works.filter(({ user_id }) => !deletedIds.has(user_id));
}
