import type { Patience } from './patience';
import type { ReadOptions } from './readOptions';

/** Gives what stands for the answer once the wish has come true, something false until then. */
export type Look<Answer> = (options: ReadOptions) => Promise<Answer | null | undefined | false>;

/** For what has to know how things stood before the first try, which the next tries are told too. */
export type LookSince<Answer, Before = never> = {
  before: (options: ReadOptions) => Promise<unknown>;
  look: (options: ReadOptions, before: Before) => ReturnType<Look<Answer>>;
  /** When an earlier run of the app has sent it: then it is looked for first. */
  sentAt?: number;
};

/** How to find out what came of a write whose answer doesn't tell. */
export type Outcome<Answer> = {
  /**
   * `sendAgain` is for what is set as a whole: sent again it changes nothing more, and the answer
   * tells. Otherwise the thing itself does, or the list in which it would stand (`amongNew`).
   */
  ifLost?: 'sendAgain' | Look<Answer> | LookSince<Answer>;
  /**
   * For what can't happen twice, such as a deletion: done is done, also when the server refuses it. The
   * next try looks only once before it goes out.
   */
  isDone?: Look<Answer>;
  /** Names a wish that stays the same however late its next try comes, and whatever its body says then. */
  wish?: string;
  patience?: Patience;
  /** For what nothing may follow before its outcome is known: it is never told as unclear. */
  untilKnown?: boolean;
  /**
   * For what a late request would turn round again, such as a like: reads the thing once more when
   * none can come any more, and shows the page what the server has.
   */
  showLater?: (options: ReadOptions) => Promise<unknown>;
};
