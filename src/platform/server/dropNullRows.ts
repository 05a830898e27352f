import { isPlainObject } from '@/shared/util/values';

/**
 * Removes null rows from a response's list. `pageSize` shrinks accordingly, so that a full page
 * still counts as full. `nullRows` is the number of removed rows, for lists without a `pageSize`. A
 * page without a list is empty, because servers may omit empty lists.
 */
export function dropNullRows(data: unknown): unknown {
  if (Array.isArray(data)) return data.filter((row) => row !== null);
  if (!isPlainObject(data)) return data;
  if (!('items' in data || 'pageSize' in data)) return data;
  if (!Array.isArray(data.items)) return { ...data, items: [] };
  const items = data.items.filter((row) => row !== null);
  const nullRows = data.items.length - items.length;
  if (nullRows === 0) return data;
  const size = 'pageSize' in data && { pageSize: Number(data.pageSize) - nullRows };
  return { ...data, items, nullRows, ...size };
}

/** Removes null rows from all lists inside a record. Not for lists where positions matter. */
export function dropInnerNullRows<Part>(part: Part): Part {
  if (Array.isArray(part)) return part.filter((row) => row !== null).map(dropInnerNullRows) as Part;
  if (!isPlainObject(part)) return part;
  const fields = Object.entries(part).map(([key, value]) => [key, dropInnerNullRows(value)]);
  return Object.fromEntries(fields);
}
