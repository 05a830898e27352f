/** What a character tells its friends, and what happened to it before. */
export type MomentScript = {
  text: string;
  mood: string;
  emoji: string;
  story: string;
};

/** By the character's key, in the order in which they happen. */
export const MOMENTS: Record<string, MomentScript[]> = {};
