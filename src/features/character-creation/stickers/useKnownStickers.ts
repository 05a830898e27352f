import { useCallback, useEffect, useRef, useState } from 'react';
import type { StickerLibraryItem } from '@/shared/creation/stickers';
import { apiCreationGetStickersByMediaIds } from './api';
import type { StickerIds } from './stickerRules';

type KnownStickers = ReadonlyMap<string, StickerLibraryItem>;

/**
 * Loads the records of the selected stickers, unless the caller has already passed them to
 * `remember`.
 */
export function useKnownStickers(ids: StickerIds) {
  const [known, setKnown] = useState<KnownStickers>(new Map());
  const requestedIds = useRef(new Set<string>());

  const remember = useCallback(
    (items: readonly StickerLibraryItem[]) =>
      setKnown((before) => {
        const loaded = items.map((item) => [String(item.media_id), item] as const);
        return new Map([...before, ...loaded]);
      }),
    [],
  );

  useEffect(() => {
    const mediaIds = [...new Set(ids.map(String))].filter(
      (id) => !known.has(id) && !requestedIds.current.has(id),
    );
    if (mediaIds.length === 0) return;
    for (const id of mediaIds) requestedIds.current.add(id);
    apiCreationGetStickersByMediaIds({ bodyParams: { mediaIds } })
      .then(({ items }) => remember(items))
      .catch((error) => {
        console.warn('[useKnownStickers]', error);
        for (const id of mediaIds) requestedIds.current.delete(id); // retried on the next change
      });
  }, [ids, known]);

  return { known, remember };
}
