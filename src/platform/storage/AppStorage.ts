import { keyValueStore } from '@/platform/device/keyValueStore';
import type { UserId } from '@/shared/account/session';
import { belongsToUser, isAllowedAppStorageKey } from './storageKeys';

/**
 * The app's entries on the device. Storing a value also deletes all entries outside the allowlist.
 */
export class AppStorage {
  static getItem(key: string): Promise<string | null> {
    return keyValueStore.getItem(key);
  }

  static async setItem(key: string, value: string): Promise<void> {
    await keyValueStore.setItem(key, value);
    try {
      await AppStorage.pruneOutsideAllowlist();
    } catch (error) {
      console.warn('[AppStorage] 清理名单外的键失败:', error); // the value itself is safely stored
    }
  }

  static async getJson<T>(key: string): Promise<T | null> {
    const text = await AppStorage.getItem(key);
    if (text === null) return null;
    try {
      return JSON.parse(text);
    } catch (cause) {
      throw new Error(`AppStorage.getJson 解析失败: ${key}`, { cause });
    }
  }

  static setJson(key: string, value: unknown): Promise<void> {
    return AppStorage.setItem(key, JSON.stringify(value));
  }

  static removeItem(key: string): Promise<void> {
    return keyValueStore.removeItem(key);
  }

  /** Calls the listener when another browser tab changes or removes the value. */
  static onChangeElsewhere(key: string, listener: (isRemoved: boolean) => void): void {
    keyValueStore.onChangeElsewhere(key, listener);
  }

  static getAllKeys(): Promise<string[]> {
    return keyValueStore.getAllKeys();
  }

  static async multiRemove(keys: readonly string[]): Promise<void> {
    if (keys.length > 0) await keyValueStore.multiRemove(keys);
  }

  static clear(): Promise<void> {
    return keyValueStore.clear();
  }

  static async pruneOutsideAllowlist(): Promise<void> {
    const keys = await AppStorage.getAllKeys();
    await AppStorage.multiRemove(keys.filter((key) => !isAllowedAppStorageKey(key)));
  }

  static async forgetUser(userId: UserId | undefined): Promise<void> {
    const keys = await AppStorage.getAllKeys();
    await AppStorage.multiRemove(keys.filter((key) => belongsToUser(key, userId)));
  }

  /** For libraries that need a storage object. */
  static readonly storageAdapter = {
    getItem: AppStorage.getItem,
    setItem: AppStorage.setItem,
    removeItem: AppStorage.removeItem,
  };
}
