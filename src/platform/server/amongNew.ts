import type { LookSince } from './outcome';
import type { ReadOptions } from './readOptions';

type Id = string | number;

type NewEntry<Answer, Entry> = {
  /** Loads the newest entries of the list that would contain the new one. */
  read: (options: ReadOptions) => Promise<readonly Entry[]>;
  idOf: (entry: Entry) => Id;
  /** The ids of the newest entries, if the page has them already. */
  knownIds?: readonly Id[];
  /** Receives the ids that existed before the first attempt, for a later run of the app. */
  noteKnown?: (ids: readonly string[]) => void;
  /** When an earlier run of the app sent the entry without learning the outcome. */
  sentAt?: number;
  /** Finds the sent entry among those that didn't exist before. */
  find: (
    entries: readonly Entry[],
    options: ReadOptions,
  ) => Answer | null | undefined | Promise<Answer | null | undefined>;
};

/**
 * Checks whether a new entry has been added to a list. Only entries that didn't exist before count,
 * because users repeat texts and clocks can be wrong.
 */
export function amongNew<Answer, Entry>({
  read,
  idOf,
  knownIds,
  noteKnown,
  sentAt,
  find,
}: NewEntry<Answer, Entry>): LookSince<Answer> {
  const toId = (entry: Entry) => String(idOf(entry));
  return {
    sentAt,
    before: async (options) => {
      const ids = knownIds?.map(String) ?? (await read(options)).map(toId);
      noteKnown?.(ids);
      return new Set(ids);
    },
    look: async (options, before: ReadonlySet<string>) => {
      const entries = await read(options);
      return find(
        entries.filter((entry) => !before.has(toId(entry))),
        options,
      );
    },
  };
}
