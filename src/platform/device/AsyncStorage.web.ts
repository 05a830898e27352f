import BrowserStorage from '@react-native-async-storage/async-storage';

/**
 * False if the browser blocks storage, or can't encrypt because the page is insecure. Values then
 * last only until the page is closed or reloaded.
 */
export const canStore = checkStorage();

function checkStorage(): boolean {
  try {
    return Boolean(crypto.subtle && localStorage);
  } catch {
    return false;
  }
}

const values = new Map<string, string>();
const memory = {
  getItem: async (key: string) => values.get(key) ?? null,
  setItem: async (key: string, value: string) => void values.set(key, value),
  removeItem: async (key: string) => void values.delete(key),
  getAllKeys: async () => [...values.keys()],
  multiRemove: async (keys: readonly string[]) => {
    for (const key of keys) values.delete(key);
  },
};

export const AsyncStorage = canStore ? BrowserStorage : memory;
