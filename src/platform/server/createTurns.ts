import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { sleep } from '@/shared/util/timing';
import { assertCallerPresent, readCaller } from './caller';

/**
 * What writes one thing goes out one by one, or on an uneven line the older text could arrive last.
 * What still waits when its caller is gone is never sent: it would go out in the next person's name.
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
    const turn = answer.catch(() => {}); // the next one goes out all the same
    lastTurns.set(key, turn);
    try {
      return await answer;
    } finally {
      if (lastTurns.get(key) === turn) lastTurns.delete(key);
    }
  };
}
