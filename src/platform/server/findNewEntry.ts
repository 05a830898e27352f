import type { OutcomeComparison } from './outcome';
import type { ReadOptions } from './readOptions';

type Id = string | number;

type NewEntrySearch<Result, Entry> = {
  /** Loads the newest entries of the list to which the write adds one. */
  read: (options: ReadOptions) => Promise<readonly Entry[]>;
  idOf: (entry: Entry) => Id;
  /** The ids of the newest entries before the first attempt, if the caller has them already. */
  knownIds?: readonly Id[];
  /**
   * Receives the ids from before the first attempt, for callers that store them for a later run of
   * the app.
   */
  onKnownIds?: (ids: readonly string[]) => void;
  /**
   * The time at which an earlier run of the app sent the entry, if the outcome is still unknown.
   */
  sentAt?: number;
  /** Finds the sent entry among those that didn't exist before. */
  find: (
    entries: readonly Entry[],
    options: ReadOptions,
  ) => Result | null | undefined | Promise<Result | null | undefined>;
};

/**
 * Builds the outcome check for a write that adds an entry to a list. Entries that existed before
 * don't count, because users repeat texts and clocks can be wrong.
 */
export function findNewEntry<Result, Entry>({
  read,
  idOf,
  knownIds,
  onKnownIds,
  sentAt,
  find,
}: NewEntrySearch<Result, Entry>): OutcomeComparison<Result> {
  const toId = (entry: Entry) => String(idOf(entry));
  return {
    sentAt,
    before: async (options) => {
      const ids = knownIds?.map(String) ?? (await read(options)).map(toId);
      onKnownIds?.(ids);
      return new Set(ids);
    },
    check: async (options, before: ReadonlySet<string>) => {
      const entries = await read(options);
      return find(
        entries.filter((entry) => !before.has(toId(entry))),
        options,
      );
    },
  };
}
