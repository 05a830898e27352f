import { segmentGraphemes } from '@/shared/util/graphemes';
import { isPlainObject } from '@/shared/util/values';

/**
 * A like within this time after the previous one updates the author's notice instead of adding one.
 */
export const BLUEPRINT_LIKED_NOTIFY_MERGE_WINDOW_MS = 3_600_000;

/** The state of a notice about the likes of a work. */
export type BlueprintLikedNotifyExtra = {
  maskedName: string;
  totalCount: number;
  /** Whether `maskedName` belongs to a real user. The server also simulates likes. */
  hasRealHead: boolean;
};

/** Keeps only the first and the last character of a nickname, or only the first if it has two. */
export function maskNicknameForDisplay(nickname: string): string {
  const characters = segmentGraphemes(nickname);
  const [first = ''] = characters;
  if (characters.length <= 1) return nickname;
  return characters.length === 2 ? `${first}*` : `${first}**${characters.at(-1)}`;
}

export function buildBlueprintLikedTitle({
  maskedName,
  totalCount,
}: Pick<BlueprintLikedNotifyExtra, 'maskedName' | 'totalCount'>): string {
  return totalCount <= 1
    ? `@${maskedName} 喜欢了你的作品`
    : `@${maskedName} 等 ${totalCount} 人喜欢了你的作品`;
}

export function readBlueprintLikedNotifyExtra(extra: unknown): BlueprintLikedNotifyExtra | null {
  if (extra == null) return null;
  const { maskedName, totalCount, hasRealHead } = isPlainObject(extra) ? extra : {};
  if (
    typeof maskedName !== 'string' ||
    typeof totalCount !== 'number' ||
    !Number.isFinite(totalCount) ||
    typeof hasRealHead !== 'boolean'
  ) {
    throw new Error('作品喜欢通知 extra_info 字段不完整');
  }
  return { maskedName, totalCount, hasRealHead };
}

/**
 * Adds likes to the notice. The notice names the first user who liked the work, but a simulated
 * user's name is replaced by the first real user's.
 */
export function mergeBlueprintLikedNotifyState({
  existing,
  candidateMaskedName,
  likeDelta,
  isReal,
}: {
  existing?: BlueprintLikedNotifyExtra | null;
  candidateMaskedName: string;
  likeDelta: number;
  isReal: boolean;
}): BlueprintLikedNotifyExtra {
  const totalCount = (existing?.totalCount ?? 0) + likeDelta;
  const keepsName = existing && (existing.hasRealHead || !isReal);
  return keepsName
    ? { ...existing, totalCount }
    : { maskedName: candidateMaskedName, totalCount, hasRealHead: isReal };
}
