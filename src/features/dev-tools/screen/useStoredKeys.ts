import { useRef, useState } from 'react';
import { showFailure } from '@/platform/server/showFailure';
import { createInvalidator } from '@/shared/util/timing';
import { DevTools } from '../DevTools';

export type StoredKeys = ReturnType<typeof useStoredKeys>;

/**
 * Returns the keys in the device storage, which `reload` loads. The previous list stays visible
 * while a new one loads.
 */
export function useStoredKeys() {
  const [keys, setKeys] = useState<string[] | null>(null);
  const [searchText, setSearchText] = useState('');
  const invalidateEarlier = useRef(createInvalidator()).current;

  const reload = async () => {
    const isNewest = invalidateEarlier();
    try {
      const stored = await DevTools.storage.listKeys();
      if (isNewest()) setKeys(stored);
    } catch (error) {
      showFailure(error, '读取 key 列表失败');
    }
  };

  const query = searchText.trim().toLowerCase();
  const found = keys?.filter((key) => key.toLowerCase().includes(query)) ?? [];
  return { found, isLoaded: keys !== null, searchText, setSearchText, reload };
}
