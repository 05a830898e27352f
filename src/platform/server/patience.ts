/**
 * The time limits of a write: `answerMs` for its response, `checkMs` for checking the outcome after
 * the response was lost, and `lateMs` until the server can no longer process a lost write.
 */
export const PATIENCE = {
  /** Most writes, such as likes, comments and settings. */
  short: { answerMs: 10_000, checkMs: 8000, lateMs: 30_000 },
  /** Mainly writes that cost or earn something, or save a work. */
  long: { answerMs: 30_000, checkMs: 30_000, lateMs: 30_000 },
  /** Generated media and cloned voices, which can take minutes. */
  longest: { answerMs: undefined, checkMs: 60_000, lateMs: 60_000 },
};

export type Patience = keyof typeof PATIENCE;
