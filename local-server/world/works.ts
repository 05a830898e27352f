import { ContactRelationship } from '@/shared/chat/relationship';
import { AgentAccessPermit, AgentMode } from '@/shared/chat/sessions';
import { PendingReviewVersionStatus } from '@/shared/config/settings';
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

export type Work<Draft extends CreationDraft = CreationDraft> = {
  /** The agent user that stands for the work. */
  userId: string;
  /** Absent for official works. */
  creator?: ServerUser;
  draft: Draft;
  /** How a character talks in chats. */
  voice?: CharacterVoice;
  region?: [province: string, city: string];
  isCreationHelper?: true;
  /** What a character has shown of its life. */
  album?: string[];
  /** What it tells its friends by and by. */
  moments?: MomentScript[];
  /** Null while no version is live. */
  publicVersion: number | null;
  review?: { status: PendingReviewVersionStatus; rejectedReason?: string };
  createdAt: number;
  updatedAt: number;
  pinnedAt: number | null;
  /** Counts from before the server started. */
  past: Pick<WorkHistory, 'views' | 'likes' | 'forks'>;
  views: number;
  viewerIds: Set<string>;
  likedBy: Set<string>;
};

/** Somebody's own copy of a work, with an agent user of its own. */
export type WorkCopy = {
  userId: string;
  ownerId: string;
  work: Work;
  /** The version of the work that the copy was made from. */
  version: number | null;
  draft: CreationDraft;
  /** How close it has come to its owner. */
  intimacy: number;
  createdAt: number;
  editedAt: number | null;
  /** Of its page of moments; absent until the owner chooses one. */
  momentsCover?: string | null;
};

const DAY = 86_400_000;
const FIRST_WORK_ID = 20_001;
const FIRST_COPY_ID = 50_001;
const RETURNING_VIEW = 0.1;

/** Where the works of the ready account stand, so that its owner sees each kind of hint. */
const REVIEWS: Record<string, Work['review']> = {
  'moon-post': { status: PendingReviewVersionStatus.Pending },
  'bai-li': {
    status: PendingReviewVersionStatus.Rejected,
    rejectedReason: '开场白里出现了站外联系方式，请修改后重新提交',
  },
};

/** All works, and people's own copies of them. */
export class Works {
  all: readonly Work[] = [];
  readonly copies: WorkCopy[] = [];
  private readonly nextWorkId = countFrom(FIRST_WORK_ID);
  private readonly nextCopyId = countFrom(FIRST_COPY_ID);
  private readonly byKey = new Map<string, Work>();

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

  /** Takes the id of the work itself or of somebody's copy of it. */
  find(userId: string | undefined): Work | undefined {
    return this.all.find((work) => work.userId === userId) ?? this.findCopy(userId)?.work;
  }

  /** Somebody who has a copy goes on seeing the work that it was made from. */
  get(userId: string | undefined, viewer: ServerUser | undefined): Work {
    const work = this.find(userId);
    const isKnown =
      work && (isVisibleTo(work, viewer?.user_id) || this.copyOf(work, viewer?.user_id));
    if (!isKnown) throw new Refusal('作品不存在或已下架');
    return work;
  }

  /** For what only its creator may do with a work. */
  getOwn(userId: string | undefined, viewer: ServerUser): Work {
    const work = this.find(userId);
    if (!work || !isCreator(work, viewer.user_id)) throw new Refusal('作品不存在或不是你创作的');
    return work;
  }

  remove(work: Work): void {
    this.all = this.all.filter((one) => one !== work);
  }

  findCopy(userId: string | undefined): WorkCopy | undefined {
    return this.copies.find((copy) => copy.userId === userId);
  }

  getOwnCopy(userId: string | undefined, viewer: ServerUser): WorkCopy {
    const copy = this.findCopy(userId);
    if (copy?.ownerId !== viewer.user_id) throw new Refusal('没有这份设定');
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
      version: work.publicVersion,
      draft: structuredClone(work.draft),
      intimacy:
        work.draft.mode === AgentMode.Character
          ? ContactRelationship.deriveIntimacy(work.draft.relationship)
          : 0,
      createdAt: Date.now(),
      editedAt: null,
    };
    this.copies.push(copy);
    return copy;
  }

  /** What the owner has changed in the copy is lost. */
  upgradeCopy(copy: WorkCopy, targetVersionId: string): void {
    if (describeUpgrade(copy).upgrade_target_version_id !== targetVersionId) {
      throw new Refusal('没有可以更新的版本');
    }
    copy.draft = structuredClone(copy.work.draft);
    copy.version = copy.work.publicVersion;
    copy.editedAt = null;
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

  /** People see whole numbers. */
  shownPopularityOf(work: Work): number {
    return Math.ceil(this.popularityOf(work));
  }

  countView(work: Work, viewerId: string): void {
    work.views += work.viewerIds.has(viewerId) ? RETURNING_VIEW : 1;
    work.viewerIds.add(viewerId);
  }

  private publish(
    script: WorkHistory & { key: string; author?: string },
    fields: Pick<Work, 'draft' | 'voice' | 'region' | 'album' | 'moments' | 'isCreationHelper'>,
  ): void {
    const { key, author, views, likes, forks } = script;
    const now = Date.now();
    const updatedAt = Math.round(now - script.updated * DAY);
    const work: Work = {
      ...fields,
      userId: String(this.nextWorkId()),
      creator: author === undefined ? undefined : this.people.get(author),
      publicVersion: 1,
      review: REVIEWS[key],
      createdAt: Math.round(now - script.created * DAY),
      updatedAt,
      pinnedAt: script.pinned ? updatedAt : null,
      past: { views, likes, forks },
      views: 0,
      viewerIds: new Set(),
      likedBy: new Set(),
    };
    this.all = [...this.all, work];
    this.byKey.set(key, work);
  }

  private getCharacter(key: string) {
    const work = this.byKey.get(key);
    if (work?.draft.mode !== AgentMode.Character) throw new Error(`No character is called ${key}`);
    return { userId: work.userId, draft: work.draft };
  }
}

export function isLive(work: Work): boolean {
  return work.publicVersion !== null;
}

/** Works that are not live are for their creators' eyes only. */
export function isVisibleTo(work: Work, viewerId: string | undefined): boolean {
  const isPublic = isLive(work) && work.draft.access_permit === AgentAccessPermit.Public;
  return isPublic || isCreator(work, viewerId);
}

export function isCreator(work: Work, viewerId: string | undefined): boolean {
  return viewerId !== undefined && work.creator?.user_id === viewerId;
}

export function describeLikes(work: Work, viewer: ServerUser | undefined) {
  return {
    is_liked: viewer !== undefined && work.likedBy.has(viewer.user_id),
    like_count: work.past.likes + work.likedBy.size,
  };
}

/** The version that a copy could move to, when its work has gone on since. */
export function describeUpgrade({ work, version }: WorkCopy) {
  const { publicVersion, updatedAt } = work;
  if (publicVersion === null || publicVersion === version) return { upgrade_available: false };
  return {
    upgrade_available: true,
    upgrade_target_version_id: `${work.userId}-v${publicVersion}`,
    upgrade_target_public_version_id: publicVersion,
    upgrade_target_at: updatedAt,
    upgrade_target_is_pending_review: false,
  };
}

/** Only creators learn how the review of a newer version stands. */
export function describeReview({ creator, review }: Work, viewer: ServerUser | undefined) {
  if (!review || creator !== viewer) return {};
  return {
    pending_review_version_status: review.status,
    review_result: { rejected_reason: review.rejectedReason ?? null },
  };
}
