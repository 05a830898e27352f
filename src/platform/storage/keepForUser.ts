import { useRef } from 'react';
import { create } from 'zustand';
import { isForeground, onForegroundChange } from '@/platform/device/foreground';
import { notice } from '@/platform/notice';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { registerOtherUserReset } from '@/platform/session/userScopedStores';
import type { AuthData, UserId } from '@/shared/account/session';
import { AppStorage } from './AppStorage';
import { packTexts, unpackTexts } from './packTexts';
import { STORAGE_KEY_PREFIXES } from './storageKeys';

const WRITE_DELAY_MS = 1000;
/** Android can't read entries over 2 MB. Encrypted, a Chinese character takes four bytes. */
const MAX_TEXT_LENGTH = 500_000;

const warn = (error: unknown) => console.warn('[storage] 未保存的内容没有存到设备上:', error);

type KeepOptions<Value> = {
  name: string;
  /** Returns the unsaved values by key. An unchanged value must be the same object each time. */
  read: () => ReadonlyMap<string, Value>;
  /** Receives the values that the device has kept for the signed-in user. */
  restore: (kept: ReadonlyMap<string, Value>) => void;
  /** Returns the main part of a value that is too large for the device. */
  shorten?: (value: Value) => Value;
};

type Session = { authData: AuthData | null };

type Keeper = {
  write: () => void;
  /** Stops keeping data for the current user. */
  release: () => void;
};

const keepers: Keeper[] = [];
const beforeWriting: (() => void)[] = [];
let timer: ReturnType<typeof setTimeout> | undefined;

/** The number of loads from the device that are in progress. */
const useLoads = create(() => ({ loads: 0 }));
const changeLoadCount = (change: number) =>
  useLoads.setState(({ loads }) => ({ loads: loads + change }));

/**
 * False while unsaved work is loading from the device. A page that opens now may still lack it. Stays
 * true on an open page, even if a page above it starts another load.
 */
export function useIsRestored(): boolean {
  const isLoaded = useLoads(({ loads }) => loads === 0);
  const wasLoaded = useRef(false);
  wasLoaded.current ||= isLoaded;
  return wasLoaded.current;
}

/** Registers a function that runs before each write, to collect text buffered in a field. */
export function onBeforeWrite(collect: () => void): void {
  beforeWriting.push(collect);
}

function writeAll(): void {
  clearTimeout(timer);
  timer = undefined;
  for (const step of [...beforeWriting, ...keepers.map(({ write }) => write)]) {
    try {
      step();
    } catch (error) {
      warn(error); // one failure must not stop the other steps
    }
  }
}

/** Schedules a write. Call this after each change of the kept data. */
export function scheduleSave(): void {
  if (isForeground()) timer ??= setTimeout(writeAll, WRITE_DELAY_MS);
  // Android pauses timers in the background, where an AI text may still arrive.
  else queueMicrotask(writeAll);
}

/**
 * Stores the user's unsaved work, so that it isn't lost when the app is closed. Android often
 * closes apps in the background, for example while the camera is open. Only the same user gets the
 * work back, even if another user has signed in since.
 */
export function keepForUser<Value extends object>({
  name,
  read,
  restore,
  shorten = (value) => value,
}: KeepOptions<Value>): void {
  type Entry = { value: Value; text: string };
  const keyPrefixOf = (userId: UserId) => `${STORAGE_KEY_PREFIXES.UNSAVED_WORK}${name}:${userId}:`;
  let owner: UserId | undefined;
  /**
   * The entries on the device by storage key. Null means that a write or deletion must be repeated.
   */
  let stored = new Map<string, Entry | null>();
  /** The keys whose value couldn't be stored at all. The user has been notified about them. */
  const notifiedKeys = new Set<string>();

  const writeEntry = (key: string, text: string) =>
    AppStorage.setItem(key, text).then(() => notifiedKeys.delete(key));

  const store = (key: string, value: Value) => {
    const before = stored.get(key);
    if (before?.value === value) return;
    const whole = packTexts(value);
    const entry = {
      value,
      text: whole.length > MAX_TEXT_LENGTH ? packTexts(shorten(value)) : whole,
    };
    const entries = stored.set(key, entry);
    // Unchanged text isn't written again, because another browser tab may have replaced it since.
    if (before?.text === entry.text) return;
    writeEntry(key, entry.text).catch((error) => {
      warn(error);
      if (entries.get(key) !== entry) return;
      entries.set(key, null);
      writeEntry(key, packTexts(shorten(value))).catch((refusal) => {
        warn(refusal);
        if (notifiedKeys.has(key)) return; // every later write retries, but one message is enough
        notifiedKeys.add(key);
        notice.error('设备空间不足，未保存的内容可能在退出后丢失');
      });
    });
  };

  const remove = (key: string) => {
    const entries = stored;
    entries.delete(key);
    AppStorage.removeItem(key).catch((error) => {
      warn(error);
      if (!entries.has(key)) entries.set(key, null);
    });
  };

  const write = () => {
    if (owner === undefined) return;
    const keyPrefix = keyPrefixOf(owner);
    const unsaved = new Map([...read()].map(([place, value]) => [keyPrefix + place, value]));
    for (const [key, value] of unsaved) store(key, value);
    // While data is loading, `read` may not return all of it yet, so nothing is deleted.
    if (useLoads.getState().loads > 0) return;
    for (const key of stored.keys()) if (!unsaved.has(key)) remove(key);
  };

  const load = async (userId: UserId) => {
    const mine = stored;
    const keyPrefix = keyPrefixOf(userId);
    const found = new Map<string, Entry>();
    for (const key of await AppStorage.getAllKeys()) {
      const entry = key.startsWith(keyPrefix) && (await readEntry<Value>(key));
      if (entry) found.set(key, entry);
    }
    // Another user may have signed in while the entries were loading. Entries that were written in
    // the meantime are newer, so they replace the loaded ones.
    if (stored !== mine) return;
    for (const key of stored.keys()) found.delete(key);
    if (found.size === 0) return;
    restore(new Map([...found].map(([key, { value }]) => [key.slice(keyPrefix.length), value])));
    for (const [key, entry] of found) stored.set(key, entry);
  };

  const release = () => {
    owner = undefined;
    stored = new Map();
  };

  const follow = ({ authData }: Session, before?: Session) => {
    const userId = authData?.user.user_id;
    if (userId === before?.authData?.user.user_id) return;
    // The texts stay in memory after the session ends, so there is nothing to load if the same user
    // signs in again.
    if (userId === undefined || String(userId) === String(owner)) return;
    release();
    owner = userId;
    changeLoadCount(1);
    load(userId)
      .catch(warn)
      .finally(() => {
        changeLoadCount(-1);
        scheduleSave();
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

/**
 * Writes as soon as the app leaves the foreground, because the system may then end it at any time.
 */
onForegroundChange((isForeground) => {
  if (!isForeground) writeAll();
});

// Registered before the resets that empty the stores, so that this one can still write their data.
registerOtherUserReset(() => {
  writeAll();
  for (const { release } of keepers) release();
});
