import type { CursorPage } from './createCursorPager';

/** Returns false if the page isn't full, because it is then the last one. */
export function mayHaveMore({ items, pageSize }: CursorPage<unknown>): boolean {
  return items.length > 0 && items.length >= pageSize;
}
