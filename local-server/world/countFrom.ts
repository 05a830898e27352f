/** Gives the next id each time, so that none comes again once its record is deleted. */
export function countFrom(first: number): () => number {
  let next = first;
  return () => next++;
}
