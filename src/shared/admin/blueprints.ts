import type { ValueOf } from '@/shared/util/types';

export const AdminBlueprintLiveStatus = {
  Published: 'published',
  Unpublished: 'unpublished',
} as const;
export type AdminBlueprintLiveStatus = ValueOf<typeof AdminBlueprintLiveStatus>;

export const AdminBlueprintPendingReviewFilter = { Pending: 'pending', None: 'none' } as const;
export type AdminBlueprintPendingReviewFilter = ValueOf<typeof AdminBlueprintPendingReviewFilter>;

export const AdminBlueprintPinFilter = { Pinned: 'pinned', Unpinned: 'unpinned' } as const;
export type AdminBlueprintPinFilter = ValueOf<typeof AdminBlueprintPinFilter>;

/** The outcome for one work in a run of the temporary tool that repairs direct sessions. */
export const TemptoolBlueprintDirectSessionItemStatus = {
  Found: 'found',
  Repaired: 'repaired',
  Skipped: 'skipped',
  Error: 'error',
} as const;
export type TemptoolBlueprintDirectSessionItemStatus = ValueOf<
  typeof TemptoolBlueprintDirectSessionItemStatus
>;
