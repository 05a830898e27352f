import type { LookSince } from './outcome';
import type { ReadOptions } from './readOptions';

type Id = string | number;

type NewEntry<Answer, Entry> = {
  /** The newest entries of the list in which it would stand. */
  read: (options: ReadOptions) => Promise<readonly Entry[]>;
  idOf: (entry: Entry) => Id;
  /** Where the page has the newest entries already. */
  knownIds?: readonly Id[];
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
  find,
}: NewEntry<Answer, Entry>): LookSince<Answer> {
  const toId = (entry: Entry) => String(idOf(entry));
  return {
    before: async (options) => new Set(knownIds?.map(String) ?? (await read(options)).map(toId)),
    look: async (options, before: ReadonlySet<string>) => {
      const entries = await read(options);
      return find(
        entries.filter((entry) => !before.has(toId(entry))),
        options,
      );
    },
  };
}
