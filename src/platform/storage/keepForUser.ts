import { create } from 'zustand';
import { onForegroundChange } from '@/platform/device/foreground';
import { notice } from '@/platform/notice';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { registerOtherUserReset } from '@/platform/session/userScopedStores';
import type { AuthData, UserId } from '@/shared/account/session';
import { AppStorage } from './AppStorage';
import { packTexts, unpackTexts } from './packTexts';
import { STORAGE_KEY_PREFIXES } from './storageKeys';

const WRITE_PAUSE_MS = 1000;
/** Android can't read an entry of over 2 MB; sealed, a Chinese character takes four bytes. */
const LONGEST = 500_000;

const warn = (error: unknown) => console.warn('[storage] 未保存的内容没有存到设备上:', error);

type KeptOptions<Value> = {
  name: string;
  /** What would be lost, by a name of its own. A value that stays the same keeps its identity. */
  read: () => ReadonlyMap<string, Value>;
  /** Takes what an earlier run of the app has kept for the user who is signed in now. */
  restore: (kept: ReadonlyMap<string, Value>) => void;
  /** What matters most of a value, for a device without room for the whole. */
  shorten?: (value: Value) => Value;
};

type Session = { authData: AuthData | null };

type Keeper = {
  write: () => void;
  /** Ends the keeping for one user. */
  release: () => void;
};

const keepers: Keeper[] = [];
const beforeWriting: (() => void)[] = [];
let timer: ReturnType<typeof setTimeout> | undefined;

/** How many kinds of text are still on their way from the device. */
const useLoads = create(() => ({ loads: 0 }));
const countLoads = (change: number) =>
  useLoads.setState(({ loads }) => ({ loads: loads + change }));

/** Before, a page that is loaded anew can't tell what there is. */
export const useIsRestored = (): boolean => useLoads(({ loads }) => loads === 0);

/** For texts that nobody but their field knows of: hands them on before the device is told. */
export function onWriting(bring: () => void): void {
  beforeWriting.push(bring);
}

function writeAll(): void {
  clearTimeout(timer);
  timer = undefined;
  for (const step of [...beforeWriting, ...keepers.map(({ write }) => write)]) {
    try {
      step();
    } catch (error) {
      warn(error); // one odd record may not cost the others, nor end the app
    }
  }
}

/** For after each change of what is kept. */
export function keepSoon(): void {
  timer ??= setTimeout(writeAll, WRITE_PAUSE_MS);
}

/**
 * Lets what one user has typed outlive the app, which Android ends in the background, often while the
 * camera is open. It is there for nobody else, and waits on the device for its owner's return.
 */
export function keepForUser<Value extends object>({
  name,
  read,
  restore,
  shorten = (value) => value,
}: KeptOptions<Value>): void {
  type Entry = { value: Value; text: string };
  const placeOf = (userId: UserId) => `${STORAGE_KEY_PREFIXES.UNSAVED_WORK}${name}:${userId}:`;
  let owner: UserId | undefined;
  /** By storage key, as it lies on the device; null for what the device has refused. */
  let stored = new Map<string, Entry | null>();
  /** The places for which the device had no room at all, as their user knows. */
  const told = new Set<string>();

  const put = (key: string, text: string) =>
    AppStorage.setItem(key, text).then(() => told.delete(key));

  const store = (key: string, value: Value) => {
    const before = stored.get(key);
    if (before?.value === value) return;
    const whole = packTexts(value);
    const entry = { value, text: whole.length > LONGEST ? packTexts(shorten(value)) : whole };
    const lying = stored.set(key, entry);
    // Not the same text again: another tab of the browser may have written there since.
    if (before?.text === entry.text) return;
    put(key, entry.text).catch((error) => {
      warn(error);
      if (lying.get(key) !== entry) return;
      lying.set(key, null);
      put(key, packTexts(shorten(value))).catch((refusal) => {
        warn(refusal);
        if (told.has(key)) return; // each pause tries again
        told.add(key);
        notice.error('设备空间不足，未保存的内容可能在退出后丢失');
      });
    });
  };

  const remove = (key: string) => {
    const lying = stored;
    lying.delete(key);
    AppStorage.removeItem(key).catch((error) => {
      warn(error);
      if (!lying.has(key)) lying.set(key, null);
    });
  };

  const write = () => {
    if (owner === undefined) return;
    const own = placeOf(owner);
    const kept = new Map([...read()].map(([place, value]) => [own + place, value]));
    for (const [key, value] of kept) store(key, value);
    // What the others are needed for may still be on its way.
    if (useLoads.getState().loads > 0) return;
    for (const key of stored.keys()) if (!kept.has(key)) remove(key);
  };

  const load = async (userId: UserId) => {
    const mine = stored;
    const own = placeOf(userId);
    const found = new Map<string, Entry>();
    for (const key of await AppStorage.getAllKeys()) {
      const entry = key.startsWith(own) && (await readEntry<Value>(key));
      if (entry) found.set(key, entry);
    }
    // By now another person may have signed in, and somebody have typed there.
    if (stored !== mine) return;
    for (const key of stored.keys()) found.delete(key);
    if (found.size === 0) return;
    restore(new Map([...found].map(([key, { value }]) => [key.slice(own.length), value])));
    for (const [key, entry] of found) stored.set(key, entry);
  };

  const release = () => {
    owner = undefined;
    stored = new Map();
  };

  const follow = ({ authData }: Session, before?: Session) => {
    const userId = authData?.user.user_id;
    if (userId === before?.authData?.user.user_id) return;
    // Who has to sign in again finds everything as it was.
    if (userId === undefined || userId === owner) return;
    release();
    owner = userId;
    countLoads(1);
    load(userId)
      .catch(warn)
      .finally(() => {
        countLoads(-1);
        keepSoon();
      });
  };

  keepers.push({ write, release });
  useGlobalAuthStore.subscribe(follow);
  follow(useGlobalAuthStore.getState());
}

async function readEntry<Value>(key: string): Promise<{ value: Value; text: string } | null> {
  try {
    const text = await AppStorage.getItem(key);
    return text === null ? null : { value: unpackTexts(text) as Value, text };
  } catch (error) {
    warn(error);
    return null;
  }
}

/** The system ends apps in the background without a word. */
onForegroundChange((isForeground) => {
  if (!isForeground) writeAll();
});

// Loaded before all that keep something here, so that they are emptied after it.
registerOtherUserReset(() => {
  writeAll();
  for (const { release } of keepers) release();
});
