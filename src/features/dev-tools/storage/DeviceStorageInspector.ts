import { keyValueStore } from '@/platform/device/keyValueStore';

/** Accesses the storage directly, because `AppStorage` deletes keys outside its allowlist. */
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

  /** Parses JSON, and returns any other text unchanged. */
  static tryParse(text: string | null): unknown {
    if (text === null) return null;
    try {
      return JSON.parse(text);
    } catch {
      return text;
    }
  }
}
