import { registerOtherUserReset } from '@/platform/session/userScopedStores';
import { isUnanswered } from './ApiClientError';
import {
  type LookOptions,
  lookForOutcome,
  makeLookOptions,
  type WriteOptions,
} from './lookForOutcome';
import { showSilenced } from './showFailure';

type Id = string | number;

type NewEntry<Answer, Entry> = {
  /** The same for the same wish, also when it is made a second time. */
  key: string;
  /** How long the key means the same wish: later on, the same text is another one. */
  sameWishMs?: number;
  write: (options: WriteOptions) => Promise<Answer>;
  /** The newest entries of the list in which it would stand. */
  readEntries: (options: LookOptions) => Promise<readonly Entry[]>;
  idOf: (entry: Entry) => Id;
  /** The ids that the page holds, where it has the newest entries already. */
  knownIds?: readonly Id[];
  /** Gives what stands for the answer when the write is among entries that weren't there before. */
  find: (entries: readonly Entry[], options: LookOptions) => Answer | null | Promise<Answer | null>;
};

/** Wishes of which nobody knows whether they have come true, with the ids from before them. */
const unclear = new Map<string, { knownIds: ReadonlySet<string>; since: number }>();
registerOtherUserReset(() => unclear.clear());

/**
 * Makes one new entry, also when the answer gets lost: then the list tells whether it is there. People
 * send the same text twice and clocks are wrong, so only an entry that wasn't there before counts.
 * A failure has been shown once this rejects.
 */
export async function writeOnce<Answer, Entry>(wish: NewEntry<Answer, Entry>): Promise<Answer> {
  try {
    return await write(wish);
  } catch (error) {
    showSilenced(error);
    throw error;
  }
}

async function write<Answer, Entry>({
  key,
  sameWishMs = 10 * 60_000,
  write: send,
  readEntries,
  idOf,
  knownIds,
  find,
}: NewEntry<Answer, Entry>): Promise<Answer> {
  const toId = (entry: Entry) => String(idOf(entry));
  const options = makeLookOptions();
  const earlier = unclear.get(key);
  const isSameWish = earlier !== undefined && Date.now() - earlier.since < sameWishMs;
  const known = isSameWish
    ? earlier.knownIds
    : new Set(knownIds?.map(String) ?? (await readEntries(options)).map(toId));

  /** Until it is found out, the next try begins with the same question. */
  const findIt = async () => {
    unclear.set(key, { knownIds: known, since: Date.now() });
    const found = await lookForOutcome(async (look) => {
      const entries = await readEntries(look);
      return find(
        entries.filter((entry) => !known.has(toId(entry))),
        look,
      );
    });
    unclear.delete(key);
    return found;
  };

  const found = isSameWish && (await findIt());
  if (found) return found;
  try {
    return await send({ caller: options.caller, silentError: true });
  } catch (error) {
    const arrived = isUnanswered(error) ? await findIt() : null;
    if (arrived === null) throw error;
    return arrived;
  }
}
