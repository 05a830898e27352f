import type { LookSince } from './outcome';
import type { ReadOptions } from './readOptions';

type Id = string | number;

type NewEntry<Answer, Entry> = {
  /** The newest entries of the list in which it would stand. */
  read: (options: ReadOptions) => Promise<readonly Entry[]>;
  idOf: (entry: Entry) => Id;
  /** Where the page has the newest entries already. */
  knownIds?: readonly Id[];
  /** Told what was there before the first try, for a later run of the app. */
  noteKnown?: (ids: readonly string[]) => void;
  /** When an earlier run of the app has sent it, and never learned what came of it. */
  sentAt?: number;
  /** Picks the wished one among the entries that weren't there before. */
  find: (
    entries: readonly Entry[],
    options: ReadOptions,
  ) => Answer | null | undefined | Promise<Answer | null | undefined>;
};

/**
 * For a new entry in a list. People write the same text twice and clocks are wrong, so only an entry
 * that wasn't there before counts.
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
