import { FN_NOOP } from '@/shared/util/timing';
import { AsyncStorage } from './AsyncStorage';
import { onStoredByOtherTab } from './otherTabs';
import { seal, unseal } from './secureKey';

// Marks the app's own keys, because all pages of an origin share the browser's storage.
const PREFIX = 'lumo:';

let lastWrite: Promise<unknown> = Promise.resolve();

/**
 * Runs writes one after another. Otherwise a removal could overtake an earlier write, because
 * encryption takes time.
 */
function inOrder(write: () => Promise<void>): Promise<void> {
  const done = lastWrite.then(write);
  lastWrite = done.catch(FN_NOOP);
  return done;
}

/** A key-value store on the device. Stored values are encrypted. */
export const keyValueStore = {
  async getItem(key: string): Promise<string | null> {
    const sealed = await AsyncStorage.getItem(PREFIX + key);
    return sealed === null ? null : unseal(sealed);
  },

  setItem(key: string, value: string): Promise<void> {
    return inOrder(async () => AsyncStorage.setItem(PREFIX + key, await seal(value)));
  },

  removeItem(key: string): Promise<void> {
    return inOrder(() => AsyncStorage.removeItem(PREFIX + key));
  },

  async getAllKeys(): Promise<string[]> {
    await lastWrite; // so that the keys of pending writes are included
    const keys = await AsyncStorage.getAllKeys();
    return keys.filter((key) => key.startsWith(PREFIX)).map((key) => key.slice(PREFIX.length));
  },

  multiRemove(keys: readonly string[]): Promise<void> {
    return inOrder(() => AsyncStorage.multiRemove(keys.map((key) => PREFIX + key)));
  },

  /** Calls the listener when another browser tab changes or removes the value. */
  onChangeElsewhere(key: string, listener: (isRemoved: boolean) => void): void {
    onStoredByOtherTab(PREFIX + key, listener);
  },

  async clear(): Promise<void> {
    await keyValueStore.multiRemove(await keyValueStore.getAllKeys());
  },
};
