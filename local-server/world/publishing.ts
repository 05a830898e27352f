import { type ContentItem, ContentItemType } from '@/shared/chat/message-content';
import { AgentAccessPermit, AgentMode } from '@/shared/chat/sessions';
import {
  type CreationBlueprintDraft,
  type CreationVersionItem,
  PendingReviewVersionStatus,
} from '@/shared/creation/blueprint';
import { makeCreationDraftFingerprint } from '@/shared/creation/fingerprint';
import { assertPublishDraft } from '@/shared/creation/publish-checks';
import type { CreationDraft } from '@/shared/creation/types';
import { isPlainObject } from '@/shared/util/values';
import { Refusal } from '../reply';
import type { Agenda } from './agenda';
import { hasContactDetails } from './hasContactDetails';
import type { ServerUser } from './users';
import { hasWellFormedOpenings } from './wellFormed';
import type { WorkNotices } from './workNotices';
import {
  isLive,
  liveVersionNumberOf,
  versionIdOf,
  type Work,
  type Works,
  type WorkVersion,
} from './works';

const REVIEW_MS = 40_000;

type Services = { agenda: Agenda; workNotices: WorkNotices; works: Works };

/** Saves and publishes the drafts of works. */
export class Publishing {
  constructor(private readonly world: Services) {}

  create(creator: ServerUser, draft: unknown): Work {
    return this.world.works.create(creator, readDraft(draft));
  }

  save(work: Work, received: unknown): void {
    const draft = readDraft(received, work);
    work.savedDraft = draft;
    if (!isLive(work)) this.world.works.showSaved(work, draft);
  }

  /**
   * Publishes the given draft, or by default the saved one. Public works are submitted for review
   * first, all others go live at once.
   */
  publish(work: Work, received: unknown): { isSubmitted: boolean } {
    const draft = received === undefined ? draftOf(work) : readDraft(received, work);
    refuseIncomplete(draft);
    const { review } = work;
    if (review?.status === PendingReviewVersionStatus.Pending) {
      // The app may repeat the request if the first response was lost.
      if (isSame(review.version.draft, draft)) return { isSubmitted: true };
      throw new Refusal('已有版本正在审核，请先取消审核');
    }
    const number = (liveVersionNumberOf(work) ?? 0) + 1;
    const version = { number, draft, savedAt: Date.now() };
    this.save(work, structuredClone(draft));
    if (draft.access_permit !== AgentAccessPermit.Public) {
      work.review = undefined;
      this.world.works.goLive(work, version);
      return { isSubmitted: false };
    }
    work.review = { status: PendingReviewVersionStatus.Pending, version };
    this.world.agenda.plan(REVIEW_MS, this, this.judge, work, version);
    return { isSubmitted: true };
  }

  /** Cancels the review. The submitted version replaces the saved draft. */
  cancelReview(work: Work): void {
    const { review } = work;
    if (review?.status !== PendingReviewVersionStatus.Pending) {
      throw new Refusal('没有正在审核的版本');
    }
    work.review = undefined;
    this.save(work, structuredClone(review.version.draft));
  }

  restore(work: Work, versionId: unknown): void {
    const { review, versions } = work;
    const isRequested = (version: WorkVersion) => versionIdOf(work, version) === String(versionId);
    if (review && isRequested(review.version)) {
      if (review.status === PendingReviewVersionStatus.Pending) {
        throw new Refusal('这个版本正在审核，不能恢复');
      }
      work.review = undefined; // the rejected version becomes a draft again
      this.save(work, structuredClone(review.version.draft));
      return;
    }
    const version = versions.find(isRequested);
    if (!version) throw new Refusal('这个版本已经不在了');
    this.save(work, structuredClone(version.draft));
  }

  describe(work: Work): CreationBlueprintDraft {
    const { review, versions } = work;
    const [live] = versions;
    return {
      draft: draftOf(work),
      current_version_id: live ? versionIdOf(work, live) : null,
      current_public_version_id: live?.number ?? null,
      current_published_at: live?.savedAt ?? null,
      access_permit: work.draft.access_permit ?? AgentAccessPermit.Private,
      pending_review_version_id: review ? versionIdOf(work, review.version) : null,
      pending_review_version_status: review?.status ?? null,
      pending_public_version_id: review?.version.number ?? null,
      has_local_draft: hasUnpublishedDraft(work),
    };
  }

  listVersions(work: Work): CreationVersionItem[] {
    const { review, versions } = work;
    const waiting = review?.status === PendingReviewVersionStatus.Pending ? [review.version] : [];
    return [...waiting, ...versions].map((version) => ({
      version_id: versionIdOf(work, version),
      public_version_id: version.number,
      saved_at: version.savedAt,
      is_pending_review: waiting.includes(version),
      is_current_live: version === versions[0],
      live_access_permit: work.draft.access_permit ?? AgentAccessPermit.Private,
    }));
  }

  private judge(work: Work, version: WorkVersion): void {
    const { review } = work;
    if (review?.version !== version) return; // the review was cancelled
    const part = findPartWithContact(version.draft);
    if (part) {
      review.status = PendingReviewVersionStatus.Rejected;
      review.rejectedReason = `${part}里出现了站外联系方式，请修改后重新提交`;
      this.world.workNotices.onReviewed(work, review.rejectedReason);
      return;
    }
    work.review = undefined;
    this.world.works.goLive(work, version);
    this.world.workNotices.onReviewed(work);
  }
}

function draftOf({ savedDraft, draft }: Work): CreationDraft {
  return savedDraft ?? draft;
}

function isSame(one: CreationDraft, other: CreationDraft): boolean {
  return makeCreationDraftFingerprint(one) === makeCreationDraftFingerprint(other);
}

/** Whether the saved draft differs from the latest submitted or published version. */
function hasUnpublishedDraft({ savedDraft, review, versions }: Work): boolean {
  if (!savedDraft) return false;
  const submitted = review?.version ?? versions[0];
  return !submitted || !isSame(submitted.draft, savedDraft);
}

/** Checks a draft from a client. The type of an existing work can't change. */
function readDraft(value: unknown, work?: Work): CreationDraft {
  const draft = value as CreationDraft;
  const isValid =
    isPlainObject(value) &&
    Object.values(AgentMode).some((mode) => mode === draft.mode) &&
    isPlainObject(draft.userFields) &&
    isPlainObject(draft.profile) &&
    hasWellFormedOpenings(draft);
  if (!isValid) throw new Refusal('草稿内容不完整');
  if (work && work.draft.mode !== draft.mode) throw new Refusal('作品类型不能改变');
  ensureImageList(draft);
  return draft;
}

/** Adds the list of images if it is missing, because the app expects it. */
export function ensureImageList({ userFields }: Pick<CreationDraft, 'userFields'>): void {
  if (!Array.isArray(userFields.intro_images)) userFields.intro_images = [];
}

function refuseIncomplete(draft: CreationDraft): void {
  try {
    assertPublishDraft(draft);
  } catch (error) {
    throw new Refusal(error instanceof Error ? error.message : '草稿内容不完整');
  }
}

/** Returns the name of the first part that contains a link or contact details, if there is one. */
function findPartWithContact(draft: CreationDraft): string | undefined {
  const { userFields, profile, prologue } = draft;
  const isStory = draft.mode === AgentMode.Skit;
  const parts: Record<string, unknown> = {
    [isStory ? '剧本名称' : '昵称']: userFields.nickname,
    简介: userFields.introduction,
    开场白: prologue?.contents.filter(isText).map(({ value }) => value),
    创作寄语: isStory && draft.creator_note,
    设定: profile,
  };
  return Object.keys(parts).find((name) =>
    hasContactDetails(JSON.stringify(parts[name], omitIdsAndUrls) ?? ''),
  );
}

/** Skips ids and URLs, because their random letters can look like contact details. */
function omitIdsAndUrls(key: string, value: unknown): unknown {
  return /(^|_)(id|url)s?$/.test(key) ? undefined : value;
}

function isText({ type }: ContentItem): boolean {
  return type === ContentItemType.Text || type === ContentItemType.Narrator;
}
