import { apiChatGetBlueprintAgentList } from '@/features/works/api';
import { buildWorksCursor } from '@/features/works/worksPaging';
import { isListed } from '@/platform/server/isListed';
import type { ReadOptions } from '@/platform/server/readOptions';
import { DiscoveryListScope, DiscoveryListSort } from '@/shared/works/lists';
import type { BlueprintListItem } from '@/shared/works/records';

/** Whether a work is missing from the list of the viewer's own works. */
export async function isWorkDeleted(userId: string, options: ReadOptions): Promise<boolean> {
  const isThere = await isListed<BlueprintListItem>(
    (work) => work.user_id === userId,
    (last) => {
      const cursor = last && buildWorksCursor(last, DiscoveryListSort.Newest);
      const params = { cursor, scope: DiscoveryListScope.MyCreations, agentMode: 'all' } as const;
      return apiChatGetBlueprintAgentList({ params }, options);
    },
  );
  return !isThere;
}
