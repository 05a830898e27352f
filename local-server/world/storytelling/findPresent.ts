import type { Member, Plot, Tale } from './types';

/** Returns the cast members who have already appeared in the story. */
export function findPresent(
  { cast }: Plot,
  { chapter, told }: Pick<Tale, 'chapter' | 'told'>,
): Member[] {
  const currentChapter = told.length > 0 ? chapter : Math.max(chapter - 1, 0);
  return cast.filter(({ firstChapter }) => firstChapter <= currentChapter);
}
