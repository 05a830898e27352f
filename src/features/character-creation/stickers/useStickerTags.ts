import { useCallback, useEffect, useState } from 'react';
import type { StickerTag } from '@/shared/creation/stickers';
import { createInvalidator } from '@/shared/util/timing';
import { apiCreationGetStickerTagList } from './api';

/**
 * Loads the emotion tags of the user's sticker library on mount and whenever `reload` is called.
 */
export function useStickerTags() {
  const [tags, setTags] = useState<StickerTag[]>([]);
  const [invalidateEarlier] = useState(createInvalidator);
  const reload = useCallback(async () => {
    const isNewest = invalidateEarlier();
    try {
      const { items } = await apiCreationGetStickerTagList();
      if (isNewest()) setTags(items);
    } catch (error) {
      console.warn('[useStickerTags]', error); // keeps the loaded tags
    }
  }, []);
  useEffect(() => void reload(), []);
  return { tags, reload };
}
