import { ContentItemType } from '@/shared/chat/message-content';
import { ContactRelationship } from '@/shared/chat/relationship';
import { AgentAccessPermit, AgentMode } from '@/shared/chat/sessions';
import { PendingReviewVersionStatus } from '@/shared/creation/blueprint';
import type { CreationDraft } from '@/shared/creation/types';
import { computeBlueprintPopularity } from '@/shared/works/lists';
import { Refusal } from '../reply';
import { CAMPUS_CHARACTERS } from './characters/campus';
import { CITY_CHARACTERS } from './characters/city';
import { FUTURE_CHARACTERS } from './characters/future';
import { HOME_CHARACTERS } from './characters/home';
import { OLD_TIMES_CHARACTERS } from './characters/old-times';
import { OTHERWORLD_CHARACTERS } from './characters/otherworld';
import type { CharacterScript, CharacterVoice, WorkHistory } from './characters/types';
import { countFrom } from './countFrom';
import { draftCharacter, draftStory } from './drafts';
import { MOMENTS, type MomentScript } from './moments/scripts';
import type { People } from './people';
import { startClock } from './startClock';
import { CITY_STORIES } from './stories/city';
import { FRONTIER_STORIES } from './stories/frontiers';
import { OLD_TIMES_STORIES } from './stories/old-times';
import { OTHERWORLD_STORIES } from './stories/otherworld';
import type { StoryScript } from './stories/types';
import type { ServerUser } from './users';

export const CHARACTER_SCRIPTS: readonly CharacterScript[] = [
  ...CITY_CHARACTERS,
  ...OLD_TIMES_CHARACTERS,
  ...OTHERWORLD_CHARACTERS,
  ...FUTURE_CHARACTERS,
  ...CAMPUS_CHARACTERS,
  ...HOME_CHARACTERS,
];
export const STORY_SCRIPTS: readonly StoryScript[] = [
  ...CITY_STORIES,
  ...OLD_TIMES_STORIES,
  ...OTHERWORLD_STORIES,
  ...FRONTIER_STORIES,
];

export type WorkVersion = { number: number; draft: CreationDraft; savedAt: number };

/** The review of a version that the creator wants to make public. */
type Review = {
  status: PendingReviewVersionStatus;
  version: WorkVersion;
  rejectedReason?: string;
};

export type Work<Draft extends CreationDraft = CreationDraft> = {
  /** The id of the agent user that represents the work. */
  userId: string;
  /** Absent for official works. */
  creator?: ServerUser;
  /** The draft of the live version, or the last saved one if the work has never been live. */
  draft: Draft;
  /** The creator's last saved draft, which may be unpublished. */
  savedDraft?: CreationDraft;
  /** All versions that have been live, newest first. The first one is live now. */
  versions: readonly WorkVersion[];
  /** How a scripted character talks. */
  voice?: CharacterVoice;
  region?: [province: string, city: string];
  isCreationHelper?: true;
  /** Images that the character can send or post. */
  album?: string[];
  /** The character's scripted posts. */
  moments?: MomentScript[];
  review?: Review;
  createdAt: number;
  updatedAt: number;
  pinnedAt: number | null;
  /** Counts from before the server started. */
  past: Pick<WorkHistory, 'views' | 'likes' | 'forks'>;
  views: number;
  viewerIds: Set<string>;
  /** The time of each user's like, by user id. */
  likedBy: Map<string, number>;
};

/** A user's own copy of a work, with its own agent user. */
export type WorkCopy = {
  userId: string;
  ownerId: string;
  work: Work;
  /** The version of the work that the copy is based on, or null if the work wasn't live. */
  version: number | null;
  /**
   * The version whose settings the owner has loaded for a reset. Replaces `version` when the owner
   * saves.
   */
  resetVersion?: number | null;
  draft: CreationDraft;
  /** How close the character is to the owner. */
  intimacy: number;
  /** The owner's name, if the character has learned it. */
  ownerName?: string;
  createdAt: number;
  editedAt: number | null;
  /** The cover of the copy's moments page. Undefined until the owner chooses one. */
  momentsCover?: string | null;
};

const DAY = 86_400_000;
const FIRST_WORK_ID = 20_001;
const FIRST_COPY_ID = 50_001;
const REPEATED_VIEW_WEIGHT = 0.1;

/**
 * A pending and a rejected version for works of a predefined account, so that the app can show both
 * states. `addition` extends the opening scene.
 */
const REVIEWS: Record<string, { addition: string; rejectedReason?: string }> = {
  'moon-post': { addition: '信箱最底下压着一封没有贴邮票的信，收件人那一栏写着你的名字。' },
  'bai-li': {
    addition: '摊位的布帘上用粉笔写着：想预订的加微信 baili-night。',
    rejectedReason: '开场白里出现了站外联系方式，请修改后重新提交',
  },
};

/** All works and the users' copies of them. */
export class Works {
  all: readonly Work[] = [];
  readonly copies: WorkCopy[] = [];
  private readonly nextWorkId = countFrom(FIRST_WORK_ID);
  private readonly nextCopyId = countFrom(FIRST_COPY_ID);
  private readonly byKey = new Map<string, Work>();
  private readonly tickLikes = startClock();

  constructor(private readonly people: People) {
    for (const script of CHARACTER_SCRIPTS) {
      const { key, voice, region, isCreationHelper } = script;
      const album = [`scenes/${key}.webp`];
      this.publish(script, {
        draft: draftCharacter(script),
        voice,
        region,
        album,
        moments: MOMENTS[key],
        isCreationHelper,
      });
    }
    for (const script of STORY_SCRIPTS) {
      this.publish(script, { draft: draftStory(script, (key) => this.getCharacter(key)) });
    }
  }

  findByKey(key: string): Work | undefined {
    return this.byKey.get(key);
  }

  /** Finds a work by its own id or by the id of a copy. */
  find(userId: string | undefined): Work | undefined {
    return this.all.find((work) => work.userId === userId) ?? this.findCopy(userId)?.work;
  }

  /** Returns a work that is public, or that the viewer has created or copied. Refuses otherwise. */
  get(userId: string | undefined, viewer: ServerUser | undefined): Work {
    const work = this.find(userId);
    const isAccessible =
      work && (isVisibleTo(work, viewer?.user_id) || this.copyOf(work, viewer?.user_id));
    if (!isAccessible) throw new Refusal('作品不存在或已下架');
    return work;
  }

  /** Returns the work if the viewer is its creator. Refuses otherwise. */
  getOwn(userId: string | undefined, viewer: ServerUser): Work {
    const work = this.find(userId);
    if (!work || !isCreator(work, viewer.user_id)) throw new Refusal('作品不存在或不是你创作的');
    return work;
  }

  remove(work: Work): void {
    this.all = this.all.filter((other) => other !== work);
    work.review = undefined; // otherwise, the version in review could still go live
  }

  findCopy(userId: string | undefined): WorkCopy | undefined {
    return this.copies.find((copy) => copy.userId === userId);
  }

  /**
   * Returns the copy only to its owner, because other users see the work without the owner's
   * changes.
   */
  findOwnCopy(userId: string | undefined, viewer: ServerUser | undefined): WorkCopy | undefined {
    const copy = this.findCopy(userId);
    return copy && copy.ownerId === viewer?.user_id ? copy : undefined;
  }

  getOwnCopy(userId: string | undefined, viewer: ServerUser): WorkCopy {
    const copy = this.findOwnCopy(userId, viewer);
    if (!copy) throw new Refusal('设定不存在或已删除');
    return copy;
  }

  copyOf(work: Work, ownerId: string | undefined): WorkCopy | undefined {
    return this.copies.find((copy) => copy.work === work && copy.ownerId === ownerId);
  }

  makeCopy(work: Work, ownerId: string): WorkCopy {
    const copy: WorkCopy = {
      userId: String(this.nextCopyId()),
      ownerId,
      work,
      version: liveVersionNumberOf(work),
      draft: structuredClone(work.draft),
      intimacy: intimacyFrom(work.draft),
      createdAt: Date.now(),
      editedAt: null,
    };
    this.copies.push(copy);
    return copy;
  }

  /** Updates the copy to the newest version for its owner. The owner's changes are lost. */
  upgradeCopy(copy: WorkCopy, targetVersionId: string): void {
    if (describeUpgrade(copy).upgrade_target_version_id !== targetVersionId) {
      throw new Refusal('这个更新已过期');
    }
    renewCopy(copy);
  }

  /** Adds an unpublished work, which only its creator can see. */
  create(creator: ServerUser, draft: CreationDraft): Work {
    return this.add({ creator, draft, savedDraft: draft });
  }

  /** Shows the saved draft to the creator of a work that has never been live. */
  showSaved(work: Work, draft: CreationDraft): void {
    work.draft = draft;
    work.updatedAt = Date.now();
    this.renewCreatorsCopy(work);
  }

  /** Makes the version live. Other users' copies keep their version. */
  goLive(work: Work, version: WorkVersion): void {
    work.versions = [version, ...work.versions];
    work.draft = version.draft;
    work.updatedAt = Date.now();
    this.renewCreatorsCopy(work);
  }

  popularityOf(work: Work): number {
    return computeBlueprintPopularity({
      blueprint_view_count: work.views,
      blueprint_like_count: work.likedBy.size,
      blueprint_fork_count: this.copies.filter((copy) => copy.work === work).length,
      blueprint_mock_view_count: work.past.views,
      blueprint_mock_like_count: work.past.likes,
      blueprint_mock_fork_count: work.past.forks,
    });
  }

  /** Returns the popularity as the app shows it, rounded up. */
  shownPopularityOf(work: Work): number {
    return Math.ceil(this.popularityOf(work));
  }

  toggleLike(work: Work, { user_id }: ServerUser): void {
    if (!work.likedBy.delete(user_id)) work.likedBy.set(user_id, this.tickLikes());
  }

  countView(work: Work, viewerId: string): void {
    work.views += work.viewerIds.has(viewerId) ? REPEATED_VIEW_WEIGHT : 1;
    work.viewerIds.add(viewerId);
  }

  /**
   * Updates the creator's own copy to the work's current draft, unless the creator has edited the
   * copy.
   */
  private renewCreatorsCopy(work: Work): void {
    const copy = this.copyOf(work, work.creator?.user_id);
    if (copy?.editedAt === null) renewCopy(copy);
  }

  private publish(
    script: WorkHistory & { key: string; author?: string },
    fields: Pick<Work, 'draft' | 'voice' | 'region' | 'album' | 'moments' | 'isCreationHelper'>,
  ): void {
    const { key, author, views, likes, forks } = script;
    const now = Date.now();
    const updatedAt = Math.round(now - script.updated * DAY);
    const version = { number: 1, draft: fields.draft, savedAt: updatedAt };
    const work = this.add({
      ...fields,
      creator: author === undefined ? undefined : this.people.get(author),
      versions: [version],
      createdAt: Math.round(now - script.created * DAY),
      updatedAt,
      pinnedAt: script.pinned ? updatedAt : null,
      past: { views, likes, forks },
      ...makeReview(key, version),
    });
    this.byKey.set(key, work);
  }

  private add(fields: Pick<Work, 'draft'> & Partial<Work>): Work {
    const now = Date.now();
    const work: Work = {
      versions: [],
      createdAt: now,
      updatedAt: now,
      pinnedAt: null,
      past: { views: 0, likes: 0, forks: 0 },
      views: 0,
      viewerIds: new Set(),
      likedBy: new Map(),
      ...fields,
      userId: String(this.nextWorkId()),
    };
    this.all = [...this.all, work];
    return work;
  }

  private getCharacter(key: string) {
    const work = this.byKey.get(key);
    if (work?.draft.mode !== AgentMode.Character) throw new Error(`No character is called ${key}`);
    return { userId: work.userId, draft: work.draft };
  }
}

/** Returns the pending or rejected next version of a predefined work, if it has one. */
function makeReview(key: string, { draft, number }: WorkVersion): Partial<Work> {
  const submission = REVIEWS[key];
  if (!submission) return {};
  const { addition, rejectedReason } = submission;
  const savedDraft = structuredClone(draft);
  savedDraft.prologue?.contents.push({ type: ContentItemType.Narrator, value: addition });
  const status = rejectedReason
    ? PendingReviewVersionStatus.Rejected
    : PendingReviewVersionStatus.Pending;
  const version = { number: number + 1, draft: savedDraft, savedAt: Date.now() };
  return { savedDraft, review: { status, version, rejectedReason } };
}

function renewCopy(copy: WorkCopy): void {
  const { draft, number } = newestVersionFor(copy.work, copy.ownerId);
  copy.draft = structuredClone(draft);
  copy.version = number;
  copy.resetVersion = undefined;
  copy.editedAt = null;
}

export function intimacyFrom(draft: CreationDraft): number {
  return draft.mode === AgentMode.Character
    ? ContactRelationship.deriveIntimacy(draft.relationship)
    : 0;
}

/** Returns the number of the live version, or null if there is none. */
export function liveVersionNumberOf({ versions }: Work): number | null {
  return versions[0]?.number ?? null;
}

/**
 * Returns the newest version that the user may see. After a work has become private, that is still
 * the last public one for other users. A work that has never been live only has a draft.
 */
export function newestVersionFor(
  work: Work,
  userId: string | undefined,
): { number: number | null; draft: CreationDraft } {
  const version = work.versions.find(
    ({ draft }) => draft.access_permit === AgentAccessPermit.Public || isCreator(work, userId),
  );
  return version ?? { number: null, draft: work.draft };
}

export function versionIdOf({ userId }: Work, { number }: Pick<WorkVersion, 'number'>): string {
  return `${userId}-v${number}`;
}

/** Returns all stored drafts of a work, including those of old versions. */
export function draftsOf({ draft, savedDraft, versions, review }: Work): CreationDraft[] {
  const kept = [
    draft,
    savedDraft,
    review?.version.draft,
    ...versions.map((version) => version.draft),
  ];
  return [...new Set(kept.filter((item) => item !== undefined))];
}

export function isLive({ versions }: Work): boolean {
  return versions.length > 0;
}

/** Whether the work is public, or the viewer is its creator. */
export function isVisibleTo(work: Work, viewerId: string | undefined): boolean {
  const isPublic = isLive(work) && work.draft.access_permit === AgentAccessPermit.Public;
  return isPublic || isCreator(work, viewerId);
}

export function isCreator(work: Work, viewerId: string | undefined): boolean {
  return viewerId !== undefined && work.creator?.user_id === viewerId;
}

/**
 * Returns the draft that the work's page shows. The creator sees the version in review, if there is
 * one.
 */
export function draftShownTo(work: Work, viewerId: string | undefined): CreationDraft {
  const { review } = work;
  const isInReview = review?.status === PendingReviewVersionStatus.Pending;
  if (isInReview && isCreator(work, viewerId)) return review.version.draft;
  return newestVersionFor(work, viewerId).draft;
}

export function describeLikes(work: Work, viewer: ServerUser | undefined) {
  return {
    is_liked: viewer !== undefined && work.likedBy.has(viewer.user_id),
    like_count: work.past.likes + work.likedBy.size,
  };
}

/** Describes the upgrade to the newest version for the copy's owner, if the copy has another. */
export function describeUpgrade({ work, version, ownerId }: WorkCopy) {
  const { number } = newestVersionFor(work, ownerId);
  if (number === null || number === version) return { upgrade_available: false };
  return {
    upgrade_available: true,
    upgrade_target_version_id: versionIdOf(work, { number }),
    upgrade_target_public_version_id: number,
    upgrade_target_at: work.updatedAt,
    upgrade_target_is_pending_review: false,
  };
}

/** Describes the pending or rejected review, which only the creator may see. */
export function describeReview({ creator, review }: Work, viewer: ServerUser | undefined) {
  if (!review || creator !== viewer) return {};
  return {
    pending_review_version_status: review.status,
    review_result: { rejected_reason: review.rejectedReason ?? null },
  };
}
