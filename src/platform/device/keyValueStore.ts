import AsyncStorage from '@react-native-async-storage/async-storage';
import { FN_NOOP } from '@/shared/util/timing';
import { onStoredByOtherTab } from './otherTabs';
import { seal, unseal } from './secureKey';

// In a browser other pages of the same address keep their entries beside the app's.
const PREFIX = 'lumo:';

let lastWrite: Promise<unknown> = Promise.resolve();

/** Sealing takes a moment, in which a removal would overtake the write before it. */
function inOrder(write: () => Promise<void>): Promise<void> {
  const done = lastWrite.then(write);
  lastWrite = done.catch(FN_NOOP);
  return done;
}

/** The device's persistent store. Its values lie there encrypted. */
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
    await lastWrite; // whose key counts already
    const keys = await AsyncStorage.getAllKeys();
    return keys.filter((key) => key.startsWith(PREFIX)).map((key) => key.slice(PREFIX.length));
  },

  multiRemove(keys: readonly string[]): Promise<void> {
    return inOrder(() => AsyncStorage.multiRemove(keys.map((key) => PREFIX + key)));
  },

  /** Tells when another tab of the browser has changed the value. */
  onChangeElsewhere(key: string, listener: (isRemoved: boolean) => void): void {
    onStoredByOtherTab(PREFIX + key, listener);
  },

  async clear(): Promise<void> {
    await keyValueStore.multiRemove(await keyValueStore.getAllKeys());
  },
};
