/** Returns the item for this turn, starting over at the end of the list. */
export function takeTurns<T>(list: readonly T[], turn: number): T {
  const one = list[turn % list.length];
  if (one === undefined) throw new Error('There is nothing to choose from');
  return one;
}

/** Returns a number that depends on the text, as a starting point. */
export function seedOf(text: string): number {
  return [...text].reduce((sum, one) => sum + (one.codePointAt(0) ?? 0), 0);
}

/** Rotates the list by a number that depends on the name. */
export function beginElsewhere<T>(list: readonly T[], name: string): readonly T[] {
  const start = seedOf(name) % Math.max(list.length, 1);
  return [...list.slice(start), ...list.slice(0, start)];
}
