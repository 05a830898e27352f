import { sleep } from '@/shared/util/timing';
import { isUnanswered } from './ApiClientError';
import { createTurns } from './createTurns';

const PAUSES_MS = [0, 1000, 2000];
const LONGEST_PAUSE_MS = 4000;
const PATIENCE_MS = 8000;

/** A request that hangs keeps nobody from choosing again. */
const inTurn = createTurns<string>({ longestWaitMs: 20_000 });
const newest = new Map<string, symbol>();

/**
 * For what is set as a whole. What is chosen next for the same thing waits, or the former choice could
 * arrive last; the former one is not sent again once the next is there.
 */
export async function sendUntilAnswered<Answer>(
  thing: string,
  send: () => Promise<Answer>,
): Promise<Answer> {
  const mine = Symbol(thing);
  newest.set(thing, mine);
  const isNewest = () => newest.get(thing) === mine;
  try {
    return await inTurn(thing, async () => {
      const until = Date.now() + PATIENCE_MS;
      let lost: unknown;
      for (let count = 0; ; count += 1) {
        try {
          return await send();
        } catch (failure) {
          if (!isUnanswered(failure)) throw failure;
          if (failure.kind === 'lost') lost ??= failure;
          if (!lost || Date.now() >= until) throw lost ?? failure;
        }
        await sleep(Math.min(PAUSES_MS[count] ?? LONGEST_PAUSE_MS, until - Date.now()));
        if (!isNewest()) throw lost;
      }
    });
  } finally {
    if (isNewest()) newest.delete(thing);
  }
}
