import type { ValueOf } from '@/shared/util/types';
import { toFiniteNumberOrNull } from '@/shared/util/values';

export const DiscoveryListScope = {
  Blueprint: 'blueprint',
  MyCreations: 'my_creations',
} as const;
export type DiscoveryListScope = ValueOf<typeof DiscoveryListScope>;

export const DiscoveryListSort = {
  Recommended: 'recommend',
  Newest: 'new',
  Hottest: 'hot',
} as const;
export type DiscoveryListSort = ValueOf<typeof DiscoveryListSort>;

export const DISCOVERY_LIST_SORT_LABELS: Readonly<Record<DiscoveryListSort, string>> = {
  recommend: '推荐',
  new: '最新',
  hot: '最热',
};

export const BLUEPRINT_AGENT_LIST_PAGE_SIZE = 10;
export const MY_CREATIONS_MENU_PAGE_SIZE = 20;
export const BLUEPRINT_AGENT_LIST_KEYWORD_MAX_LENGTH = 128;
export const BLUEPRINT_PINNED_LIST_LIMIT = 50;

/** The time field that determines the sort order and the cursors of works. */
export const BLUEPRINT_DISCOVERY_TIME_FIELD = 'updated_at';

export const BLUEPRINT_FORK_SORT_WEIGHT = 5;
export const BLUEPRINT_LIKE_SORT_WEIGHT = 8;
export const BLUEPRINT_FORK_GROWTH_RANK_WEIGHT = 8;
export const BLUEPRINT_HOT_SCORE_TIME_DIVISOR = 1_000_000_000;
export const HOT_SCORE_DECIMALS = 7;

/** A work's real counts, and the mock counts that are added to them. */
export type BlueprintCounters = {
  blueprint_view_count: number;
  blueprint_like_count: number;
  blueprint_fork_count: number;
  blueprint_mock_view_count: number;
  blueprint_mock_like_count: number;
  blueprint_mock_fork_count: number;
};

export function sumBlueprintViewDisplay(counters: BlueprintCounters): number {
  return counters.blueprint_view_count + counters.blueprint_mock_view_count;
}

export function sumBlueprintLikeDisplay(counters: BlueprintCounters): number {
  return counters.blueprint_like_count + counters.blueprint_mock_like_count;
}

export function sumBlueprintForkDisplay(counters: BlueprintCounters): number {
  return counters.blueprint_fork_count + counters.blueprint_mock_fork_count;
}

export function computeBlueprintPopularity(counters: BlueprintCounters): number {
  return (
    sumBlueprintViewDisplay(counters) +
    BLUEPRINT_FORK_SORT_WEIGHT * sumBlueprintForkDisplay(counters) +
    BLUEPRINT_LIKE_SORT_WEIGHT * sumBlueprintLikeDisplay(counters)
  );
}

/** For raw database rows, whose counters may be strings. */
export function computeBlueprintPopularityFromCounts(
  counts: Partial<Record<keyof BlueprintCounters, unknown>>,
): number {
  const read = (name: keyof BlueprintCounters) => {
    const count = toFiniteNumberOrNull(counts[name]);
    if (count === null) throw new Error(`${name} 须为有限数字`);
    return count;
  };
  return computeBlueprintPopularity({
    blueprint_view_count: read('blueprint_view_count'),
    blueprint_like_count: read('blueprint_like_count'),
    blueprint_fork_count: read('blueprint_fork_count'),
    blueprint_mock_view_count: read('blueprint_mock_view_count'),
    blueprint_mock_like_count: read('blueprint_mock_like_count'),
    blueprint_mock_fork_count: read('blueprint_mock_fork_count'),
  });
}

export function buildBlueprintPopularitySql(tableAlias: string): string {
  const alias = assertSqlIdentifier(tableAlias);
  return (
    `(${alias}.blueprint_view_count + ${alias}.blueprint_mock_view_count` +
    ` + ${BLUEPRINT_FORK_SORT_WEIGHT} * (${alias}.blueprint_fork_count + ${alias}.blueprint_mock_fork_count)` +
    ` + ${BLUEPRINT_LIKE_SORT_WEIGHT} * (${alias}.blueprint_like_count + ${alias}.blueprint_mock_like_count))`
  );
}

export function buildBlueprintGrowthRankSql(tableAlias: string): string {
  const alias = assertSqlIdentifier(tableAlias);
  return (
    `(${alias}.blueprint_view_count` +
    ` + ${BLUEPRINT_FORK_GROWTH_RANK_WEIGHT} * ${alias}.blueprint_fork_count` +
    ` + ${BLUEPRINT_LIKE_SORT_WEIGHT} * ${alias}.blueprint_like_count)`
  );
}

export function buildUnsignedHotScoreSql(tableAlias: string): string {
  const alias = assertSqlIdentifier(tableAlias);
  const time = `${alias}.${BLUEPRINT_DISCOVERY_TIME_FIELD}`;
  // Without "e0", the database would divide integers. The cast is needed because some databases can
  // round only decimals to a given number of places.
  const score = `LN(${buildBlueprintPopularitySql(alias)} + 1) + ${time} / ${BLUEPRINT_HOT_SCORE_TIME_DIVISOR}e0`;
  return `ROUND(CAST(${score} AS DECIMAL(38, 20)), ${HOT_SCORE_DECIMALS})`;
}

function assertSqlIdentifier(name: string): string {
  if (!/^[a-z_]\w*$/i.test(name)) throw new Error('表别名须为标识符');
  return name;
}

export function roundHotScore(score: number): number {
  const scale = 10 ** HOT_SCORE_DECIMALS;
  return Math.round(score * scale) / scale;
}

/** For works, `createdAt` is the time of the last update. */
export function computeUnsignedHotScore({
  count,
  createdAt,
}: {
  count: number;
  createdAt: number;
}): number {
  return roundHotScore(Math.log(count + 1) + createdAt / BLUEPRINT_HOT_SCORE_TIME_DIVISOR);
}

export function buildBlueprintHotListCursor(item: {
  popularity: number;
  updated_at: number;
  user_id: string;
}): string {
  const hotScore = computeUnsignedHotScore({
    count: item.popularity,
    createdAt: item[BLUEPRINT_DISCOVERY_TIME_FIELD],
  });
  return buildBlueprintNumericListCursor(hotScore, item.user_id);
}

export function parseBlueprintHotCursor(
  cursor: string | null | undefined,
): { hot: number; userId: string } | null {
  const position = parseBlueprintNumericListCursor(cursor);
  return position && { hot: position.value, userId: position.userId };
}

export function buildBlueprintNumericListCursor(value: number, userId: string): string {
  return `${value}:${userId}`;
}

export function parseBlueprintNumericListCursor(
  cursor: string | null | undefined,
): { value: number; userId: string } | null {
  const [, valueText, userId] = /^(.+):([^:]+)$/s.exec(cursor ?? '') ?? [];
  const value = toFiniteNumberOrNull(valueText);
  return value === null || !userId ? null : { value, userId };
}
