/** Goes round a list, so that nothing comes twice in a row. */
export function takeTurns<T>(list: readonly T[], turn: number): T {
  const one = list[turn % list.length];
  if (one === undefined) throw new Error('There is nothing to choose from');
  return one;
}

/** Differs from text to text, for where to begin. */
export function seedOf(text: string): number {
  return [...text].reduce((sum, one) => sum + (one.codePointAt(0) ?? 0), 0);
}

/** The same round, begun at a place of its own for each name. */
export function beginElsewhere<T>(list: readonly T[], name: string): readonly T[] {
  const start = seedOf(name) % Math.max(list.length, 1);
  return [...list.slice(start), ...list.slice(0, start)];
}
