/** Removes undefined fields, so that they don't overwrite values when records are merged. */
export function presentFields<T extends object>(record: T): T {
  return Object.fromEntries(Object.entries(record).filter(([, value]) => value !== undefined)) as T;
}
