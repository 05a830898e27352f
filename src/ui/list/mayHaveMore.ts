import type { CursorPage } from './createCursorPager';

/** A page that is not full is the last one. */
export function mayHaveMore({ items, pageSize }: CursorPage<unknown>): boolean {
  return items.length > 0 && items.length >= pageSize;
}
