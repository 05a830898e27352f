import type { AgentTag } from '@/shared/works/records';

export const COLLAPSED_TAG_COUNT = 9;

export function canExpandTags(tags: AgentTag[]): boolean {
  return tags.length > COLLAPSED_TAG_COUNT;
}

/** Returns the tags to show. The selected tag stays visible when the row is collapsed. */
export function resolveShownTags(
  tags: AgentTag[],
  { selectedId, isExpanded }: { selectedId: string | null; isExpanded: boolean },
): AgentTag[] {
  return tags.filter(
    (tag, index) => isExpanded || index < COLLAPSED_TAG_COUNT || tag.tag_id === selectedId,
  );
}
