import { useRef, useState } from 'react';
import { showFailure } from '@/platform/server/showFailure';
import { createInvalidator } from '@/shared/util/timing';
import { DevTools } from '../DevTools';
import type { DevToolsInfoItem } from '../info/infoItems';

export type VersionRows = ReturnType<typeof useVersionRows>;

/**
 * Returns the rows about versions, which `refresh` loads. The previous rows stay visible while new
 * ones load.
 */
export function useVersionRows() {
  const [items, setItems] = useState<DevToolsInfoItem[] | null>(null);
  const [loading, setLoading] = useState(false);
  const invalidateEarlier = useRef(createInvalidator()).current;

  const refresh = async () => {
    const isNewest = invalidateEarlier();
    setLoading(true);
    try {
      const collected = await DevTools.collectVersionUpdateInfo();
      if (isNewest()) setItems(collected);
    } catch (error) {
      showFailure(error, '读取版本状态失败');
      if (isNewest()) setItems((known) => known ?? []);
    }
    if (isNewest()) setLoading(false);
  };

  return { items, loading, refresh };
}
