/** Returns the item for the given turn. After the last item, the list starts over. */
export function pickInTurn<T>(list: readonly T[], turn: number): T {
  const item = list[turn % list.length];
  if (item === undefined) throw new Error('There is nothing to choose from');
  return item;
}

/** Derives a number from the text, for example to choose where to start in a list. */
export function seedOf(text: string): number {
  return [...text].reduce((sum, character) => sum + (character.codePointAt(0) ?? 0), 0);
}

/** Rotates the list by a number that depends on the name. */
export function rotateByName<T>(list: readonly T[], name: string): readonly T[] {
  const start = seedOf(name) % Math.max(list.length, 1);
  return [...list.slice(start), ...list.slice(0, start)];
}
