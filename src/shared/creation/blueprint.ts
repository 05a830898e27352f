import type { AgentAccessPermit } from '@/shared/chat/sessions';
import type { ValueOf } from '@/shared/util/types';
import type { CreationDraft } from './types';

/** State of a work's version that was sent for review. */
export const PendingReviewVersionStatus = { Pending: 'pending', Rejected: 'rejected' } as const;
export type PendingReviewVersionStatus = ValueOf<typeof PendingReviewVersionStatus>;

/** A work as its creator edits it: the saved draft and how its versions stand. */
export type CreationBlueprintDraft = {
  draft: CreationDraft;
  /** The live version; null before the first publish. */
  current_version_id: string | null;
  /** The live version's number, shown as "v3". */
  current_public_version_id: number | null;
  current_published_at: number | null;
  /** Who may see the live version. */
  access_permit: AgentAccessPermit;
  /** The version that waits for its review or was rejected. */
  pending_review_version_id: string | null;
  pending_review_version_status: PendingReviewVersionStatus | null;
  pending_public_version_id: number | null;
  /** The saved draft holds something that is not published. */
  has_local_draft: boolean;
};

export const CREATION_META_FIELDS = [
  'current_public_version_id',
  'current_published_at',
  'access_permit',
  'pending_review_version_id',
  'pending_review_version_status',
  'pending_public_version_id',
  'has_local_draft',
] as const satisfies (keyof CreationBlueprintDraft)[];

export type CreationPublishMeta = Partial<
  Pick<CreationBlueprintDraft, (typeof CREATION_META_FIELDS)[number]>
>;

export function pickCreationPublishMeta(work: CreationBlueprintDraft): CreationPublishMeta {
  const known = CREATION_META_FIELDS.filter((field) => field in work);
  return Object.fromEntries(known.map((field) => [field, work[field]]));
}

/** One published version of a work. */
export type CreationVersionItem = {
  version_id: string;
  public_version_id: number;
  saved_at: number;
  is_pending_review: boolean;
  is_current_live: boolean;
  live_access_permit?: AgentAccessPermit;
};
