/** Returns a function that picks a random item. The same seed leads to the same choices. */
export function createRandomPicker(seed: number) {
  let state = seed * 7919;
  return <T>(choices: readonly T[]): T => {
    state = (state * 48_271) % 2_147_483_647;
    return choices[state % choices.length] as T;
  };
}
