import { useDeferredValue } from 'react';

/** More rows than fit on a phone's screen. */
export const SCREENFUL = 15;

/**
 * Returns only the first rows when a list appears, and all rows once React has rendered them in the
 * background. This keeps the page responsive if the list has hundreds of rows but no virtualization.
 * Only for lists at the end of a page, because anything below them moves down.
 */
export function useRowsOnOpening<Row>(rows: readonly Row[]): readonly Row[] {
  const showsAll = useDeferredValue(rows.length > 0, false);
  return showsAll ? rows : rows.slice(0, SCREENFUL);
}
