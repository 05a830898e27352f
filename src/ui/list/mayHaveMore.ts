import type { CursorPage } from './createCursorPager';

/** Returns false for a page that isn't full, because no other page follows it. */
export function mayHaveMore({ items, pageSize }: CursorPage<unknown>): boolean {
  return items.length > 0 && items.length >= pageSize;
}
