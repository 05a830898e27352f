import { onForegroundChange } from '@/platform/device/foreground';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import type { AuthData, UserId } from '@/shared/account/session';
import { AppStorage } from './AppStorage';
import { STORAGE_KEY_PREFIXES } from './storageKeys';

const WRITE_PAUSE_MS = 1000;

const warn = (error: unknown) => console.warn('[storage] 未保存的内容没有存到设备上:', error);

type KeptOptions<Value> = {
  name: string;
  /** What would be lost, by a name of its own. A value that stays the same keeps its identity. */
  read: () => ReadonlyMap<string, Value>;
  /** Takes what an earlier run of the app has kept for the user who is signed in now. */
  restore: (kept: ReadonlyMap<string, Value>) => void;
};

const writers: (() => void)[] = [];
const beforeLeaving: (() => void)[] = [];
let timer: ReturnType<typeof setTimeout> | undefined;
let loads = 0;

function writeAll(): void {
  clearTimeout(timer);
  timer = undefined;
  for (const write of writers) write();
}

/** For fields that hold a typed text back: the app may be ended before they are left. */
export function onLeaving(bring: () => void): void {
  beforeLeaving.push(bring);
}

/** For after each change of what is kept. */
export function keepSoon(): void {
  timer ??= setTimeout(writeAll, WRITE_PAUSE_MS);
}

/**
 * Lets what one user has typed outlive the app, which Android ends in the background, often while the
 * camera is open. It is there for nobody else.
 */
export function keepForUser<Value extends object>({
  name,
  read,
  restore,
}: KeptOptions<Value>): void {
  const prefix = `${STORAGE_KEY_PREFIXES.UNSAVED_WORK}${name}:`;
  /** By storage key, as they lie on the device. */
  const stored = new Map<string, Value>();
  let owner: UserId | undefined;

  writers.push(() => {
    const kept = new Map(
      owner === undefined
        ? []
        : [...read()].map(([place, value]) => [`${prefix}${owner}:${place}`, value]),
    );
    for (const key of stored.keys()) {
      // What it is needed for may still be on its way.
      if (kept.has(key) || loads > 0) continue;
      stored.delete(key);
      AppStorage.removeItem(key).catch(warn);
    }
    for (const [key, value] of kept) {
      if (stored.get(key) === value) continue;
      stored.set(key, value);
      AppStorage.setJson(key, value).catch(warn);
    }
  });

  const load = async (userId: UserId) => {
    const own = `${prefix}${userId}:`;
    const keys = (await AppStorage.getAllKeys()).filter((key) => key.startsWith(prefix));
    await AppStorage.multiRemove(keys.filter((key) => !key.startsWith(own)));
    const found = new Map<string, Value>();
    for (const key of keys) {
      if (!key.startsWith(own) || stored.has(key)) continue;
      const value = await AppStorage.getJson<Value>(key).catch(warn);
      if (owner !== userId) return; // another person has signed in meanwhile
      if (!value) continue;
      stored.set(key, value);
      found.set(key.slice(own.length), value);
    }
    if (found.size === 0) return;
    restore(found);
  };

  const follow = ({ authData }: { authData: AuthData | null }) => {
    const userId = authData?.user.user_id;
    // Who has to sign in again finds everything as it was.
    if (userId === undefined || userId === owner) return;
    owner = userId;
    loads += 1;
    load(userId)
      .catch(warn)
      .finally(() => {
        loads -= 1;
        keepSoon();
      });
  };
  useGlobalAuthStore.subscribe(follow);
  follow(useGlobalAuthStore.getState());
}

/** The system ends apps in the background without a word. */
onForegroundChange((isForeground) => {
  if (isForeground) return;
  for (const bring of beforeLeaving) bring();
  writeAll();
});
