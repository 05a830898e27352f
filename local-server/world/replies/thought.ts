export const THINKING_MS = 2500;

/** The state of the next reply, which waits if the user has no energy. */
export type Thought = { isTyping: boolean; waitsForEnergy: boolean; number: number };

export const makeThought = (): Thought => ({ isTyping: false, waitsForEnergy: false, number: 0 });

/**
 * Starts a new thought, which cancels an unfinished one. Returns false if no reply is due or the
 * user has no energy.
 */
export function startThought(thought: Thought, isReplyDue: boolean, hasEnergy: boolean): boolean {
  thought.waitsForEnergy = isReplyDue && !hasEnergy;
  thought.isTyping = isReplyDue && hasEnergy;
  thought.number += 1;
  return thought.isTyping;
}

/** Returns false if a newer thought has replaced this one. */
export function endThought(thought: Thought, number: number): boolean {
  if (thought.number !== number) return false;
  thought.isTyping = false;
  return true;
}
