import { AgentAccessPermit } from '@/shared/chat/sessions';
import { trimText } from '@/shared/util/text';
import {
  CREATION_CONTENT_TAG_MAX_COUNT,
  CREATION_CONTENT_TAG_MIN_COUNT,
  type CreationDraft,
} from './types';

/** Sorts the ids, so that drafts with the same tags in another order compare equal. */
export function normalizeContentTagIds(value: unknown): string[] {
  return Array.isArray(value) ? value.map(trimText).filter(Boolean).sort() : [];
}

export function assertCreationContentTagCount(
  tagIds: readonly string[] | null | undefined,
  { requireMinCount = true }: { requireMinCount?: boolean } = {},
): void {
  const count = normalizeContentTagIds(tagIds).length;
  if (requireMinCount && count < CREATION_CONTENT_TAG_MIN_COUNT) {
    throw new Error(`发布前请至少选择 ${CREATION_CONTENT_TAG_MIN_COUNT} 个内容标签`);
  }
  if (count > CREATION_CONTENT_TAG_MAX_COUNT) {
    throw new Error(`发布前最多选择 ${CREATION_CONTENT_TAG_MAX_COUNT} 个内容标签`);
  }
}

/** Private works don't need tags. */
export function assertPublishContentTagCount(
  draft: Pick<CreationDraft, 'content_tag_ids' | 'access_permit'>,
): void {
  assertCreationContentTagCount(draft.content_tag_ids, {
    requireMinCount: draft.access_permit === AgentAccessPermit.Public,
  });
}
