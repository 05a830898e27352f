import AsyncStorage from '@react-native-async-storage/async-storage';
import { FN_NOOP } from '@/shared/util/timing';
import { onStoredByOtherTab } from './otherTabs';
import { seal, unseal } from './secureKey';

// In a browser, other pages of the same origin store their entries next to the app's.
const PREFIX = 'lumo:';

let lastWrite: Promise<unknown> = Promise.resolve();

/** Runs writes one after another. Encryption takes time, so a removal could overtake a write. */
function inOrder(write: () => Promise<void>): Promise<void> {
  const done = lastWrite.then(write);
  lastWrite = done.catch(FN_NOOP);
  return done;
}

/** The device's persistent key-value store. Values are stored encrypted. */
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
    await lastWrite; // includes the key of a pending write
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
