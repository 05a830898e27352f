import { Hono } from 'hono';
import type { CreationStats } from '@/shared/account/creation-stats';
import { AgentMode } from '@/shared/chat/sessions';
import { CHARACTER_DRAFT_FORM_SCHEMA } from '@/shared/creation/form-schema';
import type { CharacterDraft, CreationDraft, SkitDraft } from '@/shared/creation/types';
import { trimTextList } from '@/shared/util/text';
import type {
  AgentTag,
  BlueprintListItem,
  LikedWork,
  WorkOverview,
  WorkOverviewCharacter,
} from '@/shared/works/records';
import { pageByTime } from '../pageByTime';
import { reply } from '../reply';
import { getViewer, requireUser } from '../requireUser';
import type { World } from '../world';
import { TAGS } from '../world/tags';
import type { ServerUser } from '../world/users';
import {
  describeLikes,
  describeReview,
  draftShownTo,
  isCreator,
  isLive,
  isVisibleTo,
  liveVersionNumberOf,
  type Work,
} from '../world/works';
import { countOwnWorks, pageWorks } from '../world/worksList';

const LIKED_PAGE_SIZE = 20;

export function worksRoutes(world: World) {
  const { works, workNotices } = world;
  return new Hono()
    .get('/chat/getBlueprintAgentList', (c) => {
      const { items, pageSize } = pageWorks(works, c.req.query(), getViewer(c, world)?.user_id);
      return reply(c, { items: items.map((work) => describeListItem(world, work)), pageSize });
    })
    .get('/chat/getAgentTagList', (c) => {
      // Only the editor sends `agentMode`. It offers authors all tags, while readers see only the
      // tags in use.
      if (c.req.query('agentMode')) return reply(c, TAGS satisfies AgentTag[]);
      const inUse = new Set(works.all.flatMap(({ draft }) => draft.content_tag_ids ?? []));
      return reply(c, TAGS.filter(({ tag_id }) => inUse.has(tag_id)) satisfies AgentTag[]);
    })
    .get('/works/getOverview', (c) => {
      const viewer = getViewer(c, world);
      return reply(c, describeWork(world, works.get(c.req.query('userId'), viewer), viewer));
    })
    .get('/chat/getMyCreationCounts', (c) =>
      reply(c, countOwnWorks(works, requireUser(c, world), c.req.query('agentMode'))),
    )
    .get('/works/getLikedList', (c) => {
      const { user_id } = requireUser(c, world);
      const { cursor, limit } = c.req.query();
      const liked = works.all.flatMap((work) => {
        const created_at = work.likedBy.get(user_id);
        if (created_at === undefined || !isVisibleTo(work, user_id)) return [];
        return { ...describeListItem(world, work), created_at };
      }) satisfies LikedWork[];
      const pageSize = Math.min(Number(limit) || LIKED_PAGE_SIZE, LIKED_PAGE_SIZE);
      return reply(c, pageByTime(liked, { timeOf: (like) => like.created_at, cursor, pageSize }));
    })
    .get('/users/getCreationStats', (c) => {
      const viewer = requireUser(c, world);
      const shown = works.all.filter(
        (work) => isCreator(work, viewer.user_id) && isVisibleTo(work, undefined),
      );
      const sum = (count: (work: Work) => number) =>
        shown.reduce((total, work) => total + count(work), 0);
      return reply(c, {
        popularity: sum((work) => works.shownPopularityOf(work)),
        likes: sum((work) => describeLikes(work, viewer).like_count),
        public_work_count: shown.length,
      } satisfies CreationStats);
    })
    .post('/works/toggleLike', async (c) => {
      const viewer = requireUser(c, world);
      const { userId } = await c.req.json<{ userId: string }>();
      const work = works.get(userId, viewer);
      works.toggleLike(work, viewer);
      const likes = describeLikes(work, viewer);
      if (likes.is_liked) workNotices.onLiked(work, viewer);
      else workNotices.onUnliked(work, viewer);
      return reply(c, likes);
    })
    .post('/users/recordBlueprintView', async (c) => {
      const viewer = getViewer(c, world);
      const { userId } = await c.req.json<{ userId: string }>();
      const work = works.get(userId, viewer);
      if (isLive(work)) works.countView(work, viewer?.user_id ?? 'guest');
      return reply(c);
    });
}

function describeListItem(world: World, work: Work): BlueprintListItem {
  const { nickname, introduction, intro_images, avatar_url = null } = work.draft.userFields;
  return {
    user_id: work.userId,
    nickname,
    introduction,
    // Stories without a cover show their first character. Otherwise, unnamed stories would look the
    // same.
    intro_images: intro_images?.length ? intro_images : portraitOfFirstCharacter(work.draft),
    avatar_url,
    agent_mode: work.draft.mode,
    popularity: world.works.shownPopularityOf(work),
    updated_at: work.updatedAt,
    creator_nickname: work.creator?.nickname ?? null,
    blueprint_pinned_at: work.pinnedAt,
    access_permit: work.draft.access_permit ?? 'private',
    current_version_id: liveVersionNumberOf(work),
    pending_review_version_status: work.review?.status ?? null,
  };
}

function portraitOfFirstCharacter(draft: CreationDraft): string[] {
  const [first] = draft.mode === AgentMode.Skit ? draft.profile.characters : [];
  const { portrait_url, avatar_url } = first?.card.userFields ?? {};
  return trimTextList([portrait_url || avatar_url]);
}

function describeWork(world: World, work: Work, viewer: ServerUser | undefined): WorkOverview {
  const { creator } = work;
  const draft = draftShownTo(work, viewer?.user_id);
  const copy = world.works.copyOf(work, viewer?.user_id);
  return {
    ...describeContent(draft),
    nickname: draft.userFields.nickname,
    // Uses the cover instead of the avatar, because the page shows this image large.
    avatar_url: draft.userFields.intro_images[0] ?? '',
    intro_images: draft.userFields.intro_images,
    introduction: draft.userFields.introduction,
    prologue: draft.prologue,
    agent_mode: draft.mode,
    tag_names: TAGS.filter(({ tag_id }) => draft.content_tag_ids?.includes(tag_id)).map(
      ({ name }) => name,
    ),
    popularity: world.works.shownPopularityOf(work),
    ...describeLikes(work, viewer),
    comment_count: world.comments.countOf(work),
    created_at: work.createdAt,
    creator_user_id: creator?.user_id,
    creator_nickname: creator?.nickname ?? undefined,
    creator_avatar_url: creator?.avatar_url ?? undefined,
    is_blueprint_creator_viewer: isCreator(work, viewer?.user_id),
    is_blueprint_live_published: isLive(work),
    viewer_has_fork: copy !== undefined,
    viewer_has_fork_custom_settings: copy?.editedAt != null,
    ...describeReview(work, viewer),
  };
}

function describeContent(draft: CreationDraft) {
  return draft.mode === AgentMode.Skit ? describeStory(draft) : describeCharacter(draft);
}

function describeCharacter({ profile }: CharacterDraft) {
  const profile_sections = CHARACTER_DRAFT_FORM_SCHEMA.profile.sections.map(({ key, title }) => ({
    key: title,
    text: profile[key],
  }));
  return { profile_sections, characters: [] };
}

function describeStory({ profile, creator_note }: SkitDraft) {
  const characters: WorkOverviewCharacter[] = profile.characters.map((slot) => {
    const { nickname, avatar_url, portrait_url, gender } = slot.card.userFields;
    const { id, type, role, card } = slot;
    return { id, type, role, card, nickname, avatar_url, portrait_url, gender };
  });
  return { bible: profile.bible, creator_note, characters };
}
