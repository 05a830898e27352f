import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { sleep } from '@/shared/util/timing';
import { assertCallerPresent, readCaller } from './caller';

/**
 * Runs writes with the same key one after another, because on a poor connection an older write
 * could arrive last. `maxWaitMs` limits the wait for the previous write. If the caller signs out,
 * waiting writes fail instead of being sent in the next user's name.
 */
export function createWriteQueue<Key>({ maxWaitMs }: { maxWaitMs?: number } = {}) {
  const lastWrites = new Map<Key, Promise<unknown>>();

  return async <Result>(key: Key, write: () => Promise<Result>): Promise<Result> => {
    const caller = readCaller();
    const last = lastWrites.get(key);
    const run = async () => {
      await (last && maxWaitMs ? Promise.race([last, sleep(maxWaitMs)]) : last);
      assertCallerPresent(caller, useGlobalAuthStore.getState().authData);
      return write();
    };
    const running = run();
    const settled = running.catch(() => {}); // a failure doesn't stop the next write
    lastWrites.set(key, settled);
    try {
      return await running;
    } finally {
      if (lastWrites.get(key) === settled) lastWrites.delete(key);
    }
  };
}
