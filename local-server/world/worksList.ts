import { cutText, trimText } from '@/shared/util/text';
import {
  BLUEPRINT_AGENT_LIST_KEYWORD_MAX_LENGTH,
  BLUEPRINT_AGENT_LIST_PAGE_SIZE,
  computeUnsignedHotScore,
  DiscoveryListScope,
  DiscoveryListSort,
  parseBlueprintNumericListCursor,
} from '@/shared/works/lists';
import type { BlueprintAgentListQuery, MyCreationCounts } from '@/shared/works/records';
import type { ServerUser } from './users';
import { isCreator, isLive, isVisibleTo, type Work, type Works } from './works';

const MAX_PAGE_SIZE = 50;

/** All query values arrive as text. */
type WorksListQuery = { [Key in keyof BlueprintAgentListQuery]?: string };

type Ranked = { work: Work; isPinned: boolean; score: number };

export function pageWorks(works: Works, query: WorksListQuery, viewerId: string | undefined) {
  const wantsOwn = query.scope === DiscoveryListScope.MyCreations;
  const sort = query.sort ?? (wantsOwn ? DiscoveryListSort.Newest : DiscoveryListSort.Recommended);
  const ranked = works.all
    .filter((work) => (wantsOwn ? isCreator(work, viewerId) : isOnShow(work, query, viewerId)))
    .filter((work) => matches(work, query))
    .map((work) => ({
      work,
      isPinned: sort === DiscoveryListSort.Recommended && work.pinnedAt !== null,
      score: scoreOf(works, work, sort),
    }))
    .sort(compareRanks);
  const pageSize = Math.min(Number(query.limit) || BLUEPRINT_AGENT_LIST_PAGE_SIZE, MAX_PAGE_SIZE);
  const start = findStart(ranked, query.cursor);
  return { items: ranked.slice(start, start + pageSize).map(({ work }) => work), pageSize };
}

function isOnShow(work: Work, { excludeMine }: WorksListQuery, viewerId: string | undefined) {
  return isVisibleTo(work, undefined) && !(excludeMine === 'true' && isCreator(work, viewerId));
}

function matches(work: Work, query: WorksListQuery): boolean {
  const { agentMode = 'all', tagIds, accessPermit, listKind } = query;
  const { draft } = work;
  const keyword = cutText(trimText(query.keyword), BLUEPRINT_AGENT_LIST_KEYWORD_MAX_LENGTH);
  const text = `${draft.userFields.nickname}\n${draft.userFields.introduction}`;
  return (
    (agentMode === 'all' || draft.mode === agentMode) &&
    (!tagIds || Boolean(draft.content_tag_ids?.includes(tagIds))) &&
    (!accessPermit || (isSubmittedOrLive(work) && draft.access_permit === accessPermit)) &&
    (listKind !== 'draft' || !isSubmittedOrLive(work)) &&
    text.toLowerCase().includes(keyword.toLowerCase())
  );
}

/** Rejected works also count as submitted, so they aren't listed as drafts. */
function isSubmittedOrLive(work: Work): boolean {
  return isLive(work) || work.review !== undefined;
}

export function countOwnWorks(
  works: Works,
  { user_id }: ServerUser,
  agentMode?: string,
): MyCreationCounts {
  const count = (query: WorksListQuery) =>
    works.all.filter((work) => isCreator(work, user_id) && matches(work, { agentMode, ...query }))
      .length;
  return {
    draft: count({ listKind: 'draft' }),
    private: count({ accessPermit: 'private' }),
    public: count({ accessPermit: 'public' }),
  };
}

function scoreOf(works: Works, work: Work, sort: string): number {
  if (sort === DiscoveryListSort.Newest) return work.updatedAt;
  const popularity = works.popularityOf(work);
  if (sort === DiscoveryListSort.Hottest) return popularity;
  return computeUnsignedHotScore({ count: popularity, createdAt: work.updatedAt });
}

function compareRanks(a: Ranked, b: Ranked): number {
  return (
    Number(b.isPinned) - Number(a.isPinned) ||
    b.score - a.score ||
    Number(b.work.userId) - Number(a.work.userId)
  );
}

/**
 * Returns the index of the first row after the cursor. In a list by popularity, the cursor is based
 * on the displayed value, which is rounded up. Some rows may therefore appear twice, but none is
 * skipped.
 */
function findStart(ranked: Ranked[], cursor: string | undefined): number {
  const position = parseBlueprintNumericListCursor(cursor);
  if (!position) return 0;
  const last = ranked.findIndex(({ work }) => work.userId === position.userId);
  if (ranked[last]?.isPinned) return last + 1;
  const next = ranked.findIndex(
    ({ work, isPinned, score }) =>
      !isPinned &&
      (score < position.value ||
        (score === position.value && Number(work.userId) < Number(position.userId))),
  );
  return next < 0 ? ranked.length : next;
}
