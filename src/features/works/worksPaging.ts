import {
  BLUEPRINT_DISCOVERY_TIME_FIELD,
  buildBlueprintHotListCursor,
  buildBlueprintNumericListCursor,
  DiscoveryListSort,
} from '@/shared/works/lists';
import type { BlueprintListItem } from '@/shared/works/records';

/** Returns the cursor of the page after this work. */
export function buildWorksCursor(work: BlueprintListItem, sort: DiscoveryListSort): string {
  switch (sort) {
    case DiscoveryListSort.Newest:
      return buildBlueprintNumericListCursor(work[BLUEPRINT_DISCOVERY_TIME_FIELD], work.user_id);
    case DiscoveryListSort.Hottest:
      return buildBlueprintNumericListCursor(work.popularity, work.user_id);
    case DiscoveryListSort.Recommended:
      return buildBlueprintHotListCursor(work);
  }
}

/** Pages can overlap, because a work's position can change between requests. */
export function removeDuplicateWorks<Work extends Pick<BlueprintListItem, 'user_id'>>(
  works: Work[],
): Work[] {
  return [...new Map(works.map((work) => [work.user_id, work])).values()];
}
