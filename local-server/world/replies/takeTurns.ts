/** Goes round a list, so that nothing comes twice in a row. */
export function takeTurns<T>(list: readonly T[], turn: number): T {
  const one = list[turn % list.length];
  if (one === undefined) throw new Error('There is nothing to choose from');
  return one;
}
