export type Counter = (() => number) & { next: number };

/**
 * Gives the next id each time, so that none comes again once its record is deleted. Where it stands
 * is a property, so that it can be kept.
 */
export function countFrom(first: number): Counter {
  const count = () => count.next++;
  count.next = first;
  return count;
}
