export type Counter = (() => number) & { next: number };

/**
 * Returns a function that counts up from `first`. The next number is a property, so that it can be
 * saved and no id is reused after a restart.
 */
export function countFrom(first: number): Counter {
  const count = () => count.next++;
  count.next = first;
  return count;
}
