/** Chooses by chance; the same seed chooses the same again. */
export type Chance = <T>(choices: readonly T[]) => T;

export function createChance(seed: number): Chance {
  let state = seed * 7919;
  return (choices) => {
    state = (state * 48_271) % 2_147_483_647;
    return choices[state % choices.length] as (typeof choices)[number];
  };
}
