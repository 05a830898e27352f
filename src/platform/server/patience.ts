/**
 * The time limits of a write: `answerMs` for its response, `checkMs` for checking the outcome after
 * the response was lost, and `lateMs` until the server can no longer process a lost write.
 */
export const PATIENCE = {
  /** Likes, comments, deletions, settings. */
  short: { answerMs: 10_000, checkMs: 8000, lateMs: 30_000 },
  /** Writes that cost or earn something, or save a work. */
  long: { answerMs: 30_000, checkMs: 30_000, lateMs: 30_000 },
  /** Images and voices, which can take any time. */
  longest: { answerMs: undefined, checkMs: 60_000, lateMs: 60_000 },
};

export type Patience = keyof typeof PATIENCE;
