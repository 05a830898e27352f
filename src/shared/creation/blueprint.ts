import type { AgentAccessPermit } from '@/shared/chat/sessions';
import type { ValueOf } from '@/shared/util/types';
import type { CreationDraft } from './types';

/** The status of a version that was submitted for review. */
export const PendingReviewVersionStatus = { Pending: 'pending', Rejected: 'rejected' } as const;
export type PendingReviewVersionStatus = ValueOf<typeof PendingReviewVersionStatus>;

/** A work as its author edits it: the saved draft and the state of its versions. */
export type CreationBlueprintDraft = {
  draft: CreationDraft;
  /** The live version; null until a version goes live. */
  current_version_id: string | null;
  /** The live version's number, shown as "v3". */
  current_public_version_id: number | null;
  current_published_at: number | null;
  /** The visibility of the live version. */
  access_permit: AgentAccessPermit;
  /** The version that is waiting for review or was rejected. */
  pending_review_version_id: string | null;
  pending_review_version_status: PendingReviewVersionStatus | null;
  pending_public_version_id: number | null;
  /** Whether the saved draft differs from the newest published or submitted version. */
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

/** A published version of a work, or the version that is waiting for review. */
export type CreationVersionItem = {
  version_id: string;
  public_version_id: number;
  saved_at: number;
  is_pending_review: boolean;
  is_current_live: boolean;
  live_access_permit?: AgentAccessPermit;
};
