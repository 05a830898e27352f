/** Leaves out the fields that are undefined: a preference without a value follows its default. */
export function presentFields<T extends object>(record: T): T {
  return Object.fromEntries(Object.entries(record).filter(([, value]) => value !== undefined)) as T;
}
