import { PendingReviewVersionStatus } from '@/shared/creation/blueprint';
import {
  resolveCreationProfileNotLiveHint,
  resolveCreationReviewHint,
  shouldShowCreationProfileNotLiveBanner,
} from '@/shared/creation/hints';
import type { PublicUserProfile } from '@/shared/works/records';
import { HintBannerType } from '@/ui/chrome/HintBanner';

/**
 * Prefers the review hint, which only the creator sees, to the hint that the character isn't
 * published.
 */
export function resolveUserProfileNotLiveHintFromData({
  isProtoAgent,
  isBlueprintLivePublished,
  isBlueprintCreatorViewer,
  pending_review_version_status: status,
  review_result,
}: PublicUserProfile): string | null {
  const reviewHint = resolveCreationReviewHint({
    isBlueprintCreatorViewer,
    status,
    isLivePublished: isBlueprintLivePublished,
    rejectedReason: review_result?.rejected_reason,
  });
  if (reviewHint) return reviewHint;
  return shouldShowCreationProfileNotLiveBanner({ isProtoAgent, isBlueprintLivePublished })
    ? resolveCreationProfileNotLiveHint({ isBlueprintCreatorViewer })
    : null;
}

export function resolveNotLiveHintType({
  pending_review_version_status: status,
}: PublicUserProfile): HintBannerType {
  if (status === PendingReviewVersionStatus.Rejected) return HintBannerType.Error;
  return status === PendingReviewVersionStatus.Pending
    ? HintBannerType.Warning
    : HintBannerType.Info;
}
