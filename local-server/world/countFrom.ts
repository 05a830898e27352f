export type Counter = (() => number) & { next: number };

/**
 * Returns a counter for record ids, so that the id of a deleted record is never reused. The next
 * number is a property, so that it can be saved.
 */
export function countFrom(first: number): Counter {
  const count = () => count.next++;
  count.next = first;
  return count;
}
