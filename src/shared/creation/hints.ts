import { PendingReviewVersionStatus } from '@/shared/creation/blueprint';
import { trimText } from '@/shared/util/text';

export const CREATION_DRAFT_NOT_PUBLISHED_HINT = '该草稿内容暂未发布，仅在创作编辑区可见';
export const CREATION_DRAFT_SAVE_SUCCESS_MESSAGE = '草稿已保存，若要外部可见需先发布';

export const CREATION_PUBLIC_RELEASE_HINT = '公开后将提交内容安全审核，审核通过前无法使用';
export const CREATION_PUBLIC_RELEASE_TIP = '勾选后会进入审核，审核通过前无法被其他用户使用';
export const CREATION_PUBLIC_SUBMITTED_TOAST = '已提交上架审核，审核通过前这些变更将不生效';
export const CREATION_PRIVATE_PUBLISHED_TOAST = '已发布且生效可用';

export const CREATION_CHARACTER_SKIT_LIVE_SYNC_HINT =
  '修改并发布后，引用该角色的剧本将自动使用最新人设与形象（本剧角色名/简介除外）';

export const FORK_UPGRADE_LOSE_CUSTOM_HINT =
  '升级后，你曾修改过的个性化设定会丢失，聊天记录会保留。是否继续？';
export const FORK_RESET_SETTINGS_HINT =
  '将重置为最新版本，您已做的更改会被覆盖（您可修改后再保存）。是否继续？';
export const WORK_OVERVIEW_FORK_CUSTOM_HINT =
  '本页展示的依然是上架作品的信息，您已自定义修改过的设定可点「修改设定」查看';

export const CREATION_PROFILE_NOT_LIVE_HINT = '该角色暂未上架';
export const CREATION_PROFILE_NOT_LIVE_CREATOR_HINT = '该角色暂未上架，当前仅你可见';
export const CREATION_PENDING_REVIEW_WITH_LIVE_HINT =
  '该作品有新版本正在公开审核中，当前展示的是审核中内容';
export const CREATION_PENDING_REVIEW_ONLY_HINT = '该作品已提交公开上架审核，通过前仅你可见';
export const CREATION_REVIEW_REJECTED_HINT_PREFIX = '该作品公开上架未通过';

/** Only the work's creator sees this hint. */
export function resolveCreationReviewHint({
  isBlueprintCreatorViewer,
  status,
  isLivePublished,
  rejectedReason,
}: {
  isBlueprintCreatorViewer: boolean;
  status?: PendingReviewVersionStatus | null;
  isLivePublished: boolean;
  rejectedReason?: string | null;
}): string | null {
  if (!isBlueprintCreatorViewer) return null;
  if (status === PendingReviewVersionStatus.Pending) {
    return isLivePublished
      ? CREATION_PENDING_REVIEW_WITH_LIVE_HINT
      : CREATION_PENDING_REVIEW_ONLY_HINT;
  }
  if (status === PendingReviewVersionStatus.Rejected) {
    const reason = trimText(rejectedReason);
    return reason
      ? `${CREATION_REVIEW_REJECTED_HINT_PREFIX}：${reason}`
      : CREATION_REVIEW_REJECTED_HINT_PREFIX;
  }
  return null;
}

export function shouldShowCreationProfileNotLiveBanner({
  isProtoAgent,
  isBlueprintLivePublished,
}: {
  isProtoAgent: boolean;
  isBlueprintLivePublished: boolean;
}): boolean {
  return isProtoAgent && !isBlueprintLivePublished;
}

export function resolveCreationProfileNotLiveHint({
  isBlueprintCreatorViewer,
}: {
  isBlueprintCreatorViewer: boolean;
}): string {
  return isBlueprintCreatorViewer
    ? CREATION_PROFILE_NOT_LIVE_CREATOR_HINT
    : CREATION_PROFILE_NOT_LIVE_HINT;
}

export function shouldShowCreationDraftListCardHint({
  showMineBadges,
  hasPendingReview,
  isLivePublished,
}: {
  showMineBadges: boolean;
  hasPendingReview: boolean;
  isLivePublished: boolean;
}): boolean {
  return showMineBadges && !hasPendingReview && !isLivePublished;
}

export function resolveCreationWorkbenchDraftHint({
  hasLocalDraft,
  hasUnsavedDraftChanges,
  draftSavedAfterLastPublish,
}: {
  hasLocalDraft: boolean;
  hasUnsavedDraftChanges: boolean;
  draftSavedAfterLastPublish: boolean;
}): string | null {
  const isUnpublished = hasLocalDraft || hasUnsavedDraftChanges || draftSavedAfterLastPublish;
  return isUnpublished ? CREATION_DRAFT_NOT_PUBLISHED_HINT : null;
}
