/**
 * How long a press lasts while nobody knows its outcome: so long it waits for the answer, so long it
 * looks for what came of it, and so long after the loss the server may still carry it out.
 */
export const PATIENCE = {
  /** Likes, comments, deletions, settings. */
  short: { answerMs: 10_000, lookMs: 8000, lateMs: 30_000 },
  /** What pays, is paid or writes a work. */
  long: { answerMs: 30_000, lookMs: 30_000, lateMs: 30_000 },
  /** Pictures and voices, which take as long as they take. */
  longest: { answerMs: undefined, lookMs: 60_000, lateMs: 60_000 },
};

export type Patience = keyof typeof PATIENCE;
