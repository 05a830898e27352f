/** Removes undefined fields, so that a preference without a value uses its default. */
export function presentFields<T extends object>(record: T): T {
  return Object.fromEntries(Object.entries(record).filter(([, value]) => value !== undefined)) as T;
}
