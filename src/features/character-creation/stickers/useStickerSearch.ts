import { useEffect, useState } from 'react';
import type { StickerLibraryItem } from '@/shared/creation/stickers';
import { createInvalidator } from '@/shared/util/timing';
import { useNewest } from '@/ui/hooks/useNewest';
import { apiCreationSearchStickerLibrary } from './api';

const SHOWN_MATCHES = 40;
const TYPING_PAUSE_MS = 400;

/**
 * Searches the sticker library while its page is open. Closing the page keeps the search text and
 * the filter.
 */
export function useStickerSearch(isOpen: boolean) {
  const [keywords, setKeywords] = useState('');
  const [tagId, setTagId] = useState<string | null>(null);
  /** Undefined before the first response and after a failure. */
  const [items, setItems] = useState<StickerLibraryItem[]>();
  const [isSearching, setIsSearching] = useState(false);
  const [invalidateEarlier] = useState(createInvalidator);
  const newest = useNewest({ keywords, tagId });

  const search = async () => {
    const isNewest = invalidateEarlier();
    setIsSearching(true);
    const { keywords, tagId } = newest.current;
    const bodyParams = {
      page: 1,
      limit: SHOWN_MATCHES,
      keywords: keywords.trim() || undefined,
      tagId: tagId ?? undefined,
    };
    const found = await apiCreationSearchStickerLibrary({ bodyParams }).catch(() => undefined);
    if (!isNewest()) return; // the newer search updates the list and the spinner
    setItems(found?.items);
    setIsSearching(false);
  };

  useEffect(() => {
    if (isOpen) void search();
  }, [isOpen, tagId]);

  useEffect(() => {
    if (!isOpen) return;
    const timer = setTimeout(search, TYPING_PAUSE_MS);
    return () => clearTimeout(timer);
  }, [keywords]);

  return { keywords, setKeywords, tagId, setTagId, items, isSearching, search };
}
