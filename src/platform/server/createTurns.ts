import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { sleep } from '@/shared/util/timing';
import { assertCallerPresent, readCaller } from './caller';

/**
 * Runs writes with the same key one after another, because on a poor connection an older text could
 * arrive last. If the caller signs out, waiting writes fail instead of being sent in the next
 * user's name.
 */
export function createTurns<Key>({ longestWaitMs }: { longestWaitMs?: number } = {}) {
  const lastTurns = new Map<Key, Promise<unknown>>();

  return async <Answer>(key: Key, write: () => Promise<Answer>): Promise<Answer> => {
    const caller = readCaller();
    const last = lastTurns.get(key);
    const run = async () => {
      await (last && longestWaitMs ? Promise.race([last, sleep(longestWaitMs)]) : last);
      assertCallerPresent(caller, useGlobalAuthStore.getState().authData);
      return write();
    };
    const answer = run();
    const turn = answer.catch(() => {}); // a failure doesn't stop the next write
    lastTurns.set(key, turn);
    try {
      return await answer;
    } finally {
      if (lastTurns.get(key) === turn) lastTurns.delete(key);
    }
  };
}
