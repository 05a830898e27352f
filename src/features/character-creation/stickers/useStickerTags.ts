import { useCallback, useEffect, useState } from 'react';
import type { StickerTag } from '@/shared/creation/stickers';
import { createTickets } from '@/shared/util/timing';
import { apiCreationGetStickerTagList } from './api';

/** The emotion tags of the user's library, read when the section opens and whenever asked. */
export function useStickerTags() {
  const [tags, setTags] = useState<StickerTag[]>([]);
  const [takeTicket] = useState(createTickets);
  const reload = useCallback(async () => {
    const isNewest = takeTicket();
    try {
      const { items } = await apiCreationGetStickerTagList();
      if (isNewest()) setTags(items);
    } catch (error) {
      console.warn('[useStickerTags]', error); // what is known stays
    }
  }, []);
  useEffect(() => void reload(), []);
  return { tags, reload };
}
