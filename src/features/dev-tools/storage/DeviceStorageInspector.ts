import { keyValueStore } from '@/platform/device/keyValueStore';

/** The device's store as it is: past the list of keys that the app itself may keep there. */
export class DeviceStorageInspector {
  static async listKeys(): Promise<string[]> {
    const keys = await keyValueStore.getAllKeys();
    return [...keys].sort((a, b) => a.localeCompare(b));
  }

  static get(key: string): Promise<string | null> {
    return keyValueStore.getItem(key);
  }

  static set(key: string, value: string): Promise<void> {
    return keyValueStore.setItem(key, value);
  }

  static remove(key: string): Promise<void> {
    return keyValueStore.removeItem(key);
  }

  static clearAll(): Promise<void> {
    return keyValueStore.clear();
  }

  /** Text that is no JSON stands for itself. */
  static tryParse(text: string | null): unknown {
    if (text === null) return null;
    try {
      return JSON.parse(text);
    } catch {
      return text;
    }
  }
}
