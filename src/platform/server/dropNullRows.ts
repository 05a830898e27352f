import { isPlainObject } from '@/shared/util/values';

/**
 * Leaves out of a list what is no record; servers also send null for a list without any. A page that
 * came full still counts as full; where only the app knows its size, `nullRows` tells how many are
 * missing.
 */
export function dropNullRows(data: unknown): unknown {
  if (Array.isArray(data)) return data.filter((row) => row !== null);
  if (!isPlainObject(data)) return data;
  if (data.items === undefined) return data;
  if (!Array.isArray(data.items)) return { ...data, items: [] };
  const items = data.items.filter((row) => row !== null);
  const nullRows = data.items.length - items.length;
  if (nullRows === 0) return data;
  const size = 'pageSize' in data && { pageSize: Number(data.pageSize) - nullRows };
  return { ...data, items, nullRows, ...size };
}

/** Does the same for all lists within a record, in none of which a row is known by its place. */
export function dropInnerNulls<Part>(part: Part): Part {
  if (Array.isArray(part)) return part.filter((row) => row !== null).map(dropInnerNulls) as Part;
  if (!isPlainObject(part)) return part;
  const fields = Object.entries(part).map(([key, value]) => [key, dropInnerNulls(value)]);
  return Object.fromEntries(fields);
}
