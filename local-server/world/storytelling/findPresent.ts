import type { Member, Plot, Tale } from './types';

/** Whoever can be met where the story stands; the others don't speak, and nobody speaks to them. */
export function findPresent(
  { cast }: Plot,
  { chapter, told }: Pick<Tale, 'chapter' | 'told'>,
): Member[] {
  const begun = told.length > 0 ? chapter : Math.max(chapter - 1, 0);
  return cast.filter(({ comesIn }) => comesIn <= begun);
}
