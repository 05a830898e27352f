import type { Patience } from './patience';
import type { ReadOptions } from './readOptions';

/** Returns a substitute for the response if the write has taken effect, otherwise a falsy value. */
export type OutcomeCheck<Result> = (
  options: ReadOptions,
) => Promise<Result | null | undefined | false>;

/** A check that compares the server's current state with the state before the first attempt. */
export type OutcomeComparison<Result, Before = never> = {
  before: (options: ReadOptions) => Promise<unknown>;
  check: (options: ReadOptions, before: Before) => ReturnType<OutcomeCheck<Result>>;
  /**
   * The time at which an earlier run of the app sent the write. If set, the check runs before any
   * new attempt.
   */
  sentAt?: number;
};

/** How to find out whether a write took effect if its response doesn't say so. */
export type OutcomeOptions<Result> = {
  /**
   * What to do if the response is lost. `sendAgain` resends the write. It is for writes that set a
   * value as a whole, because repeating them changes nothing. Other writes need a check of the
   * record itself, or of the list that would contain it (`findNewEntry`).
   */
  ifLost?: 'sendAgain' | OutcomeCheck<Result> | OutcomeComparison<Result>;
  /**
   * A check for writes that can't happen twice, such as a deletion. If it finds that the write is
   * done, a rejection by the server counts as success.
   */
  isDone?: OutcomeCheck<Result>;
  /**
   * A field that the response must contain, such as the id of a new entry. A server may accept a
   * write without returning its record. The check then runs once to find the record.
   */
  requiredField?: keyof NonNullable<Result>;
  /** Identifies a write across retries, even if they come much later or with another body. */
  operationKey?: string;
  patience?: Patience;
  /** Checks until the outcome is known, for writes that must be settled before the next one. */
  waitForOutcome?: boolean;
  /**
   * Reloads the record after an unclear outcome, once the lost request can no longer take effect.
   * For writes that would otherwise leave an outdated state on the page, such as a like.
   */
  refreshLater?: (options: ReadOptions) => Promise<unknown>;
};
