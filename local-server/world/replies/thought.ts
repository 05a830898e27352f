export const THINKING_MS = 2500;

/** The moment between what a user says and what comes of it; it takes somebody with energy. */
export type Thought = { isTyping: boolean; waitsForEnergy: boolean; number: number };

export const makeThought = (): Thought => ({ isTyping: false, waitsForEnergy: false, number: 0 });

/** Takes the place of a thought that has not led to an answer yet; tells whether an answer is due. */
export function beginThought(thought: Thought, isAddressed: boolean, hasEnergy: boolean): boolean {
  thought.waitsForEnergy = isAddressed && !hasEnergy;
  thought.isTyping = isAddressed && hasEnergy;
  thought.number += 1;
  return thought.isTyping;
}

/** False when another one has taken its place. */
export function endThought(thought: Thought, number: number): boolean {
  if (thought.number !== number) return false;
  thought.isTyping = false;
  return true;
}
