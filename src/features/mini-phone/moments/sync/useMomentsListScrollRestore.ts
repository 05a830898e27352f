import { useFocusEffect } from 'expo-router';
import { useCallback, useRef } from 'react';
import type { FlatList, FlatListProps } from 'react-native';
import { resolveMomentsCoverHeight } from '@/features/sessions/appearance/momentsCover';
import { useNewest } from '@/ui/hooks/useNewest';

/** The number of list heights to render: the visible one, seven above and seven below. */
export const MOMENTS_FLAT_LIST_WINDOW_SIZE = 15;
/**
 * The scroll position is restored once the content has reached this share of its previous height.
 */
export const MOMENTS_SCROLL_RESTORE_HEIGHT_RATIO = 0.85;
export const MOMENTS_SCROLL_RESTORE_DELAY_MS = 80;

type Place = { offset: number; contentHeight: number };

type ScrollRestoreOptions = {
  onScroll: (offset: number) => void;
  /** Called with the new offset when the list was scrolled by code. */
  syncScrollOffset: (offset: number) => void;
};

/** Restores the scroll position when the user returns to the page. */
export function useMomentsListScrollRestore<Row>(options: ScrollRestoreOptions) {
  const newest = useNewest(options);
  const listRef = useRef<FlatList<Row>>(null);
  const place = useRef<Place>({ offset: 0, contentHeight: 0 });
  const pending = useRef<Place | null>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const cancelRestore = () => {
    clearTimeout(timer.current);
    pending.current = null;
  };

  const scrollListTo = (offset: number, animated: boolean) => {
    listRef.current?.scrollToOffset({ offset, animated });
    place.current.offset = offset;
    newest.current.syncScrollOffset(offset);
  };

  const restoreSoon = () => {
    const { contentHeight } = place.current;
    if (!pending.current || contentHeight <= 0) return;
    if (contentHeight < pending.current.contentHeight * MOMENTS_SCROLL_RESTORE_HEIGHT_RATIO) return;
    clearTimeout(timer.current);
    timer.current = setTimeout(() => {
      const target = pending.current;
      cancelRestore();
      if (target) scrollListTo(target.offset, false);
    }, MOMENTS_SCROLL_RESTORE_DELAY_MS);
  };

  useFocusEffect(
    useCallback(() => {
      // If the list has kept its position, discards the saved position, because the list would jump
      // to it. It may be outdated, because browsers can report the end of a scroll late.
      if (hasKeptPosition(listRef.current)) cancelRestore();
      restoreSoon();
      return () => {
        clearTimeout(timer.current);
        // If an earlier position hasn't been restored yet, it is kept.
        if (!pending.current && place.current.offset > 0) pending.current = { ...place.current };
      };
    }, []),
  );

  const flatListRestoreProps = {
    onScroll: ({ nativeEvent }) => {
      place.current.offset = nativeEvent.contentOffset.y;
      newest.current.onScroll(place.current.offset);
    },
    onScrollBeginDrag: cancelRestore,
    onContentSizeChange: (_width, height) => {
      place.current.contentHeight = height;
      restoreSoon();
    },
    removeClippedSubviews: false,
    windowSize: MOMENTS_FLAT_LIST_WINDOW_SIZE,
  } satisfies Partial<FlatListProps<Row>>;

  return {
    listRef,
    flatListRestoreProps,
    getScrollY: () => place.current.offset,
    scrollToTop: () => {
      cancelRestore();
      // Jumps to the cover first, because rows can't be rendered fast enough for a smooth scroll. On
      // Android, new posts that arrive while the cover is out of sight would also end the scroll.
      const smoothDistance = resolveMomentsCoverHeight() / 2;
      if (place.current.offset > smoothDistance) scrollListTo(smoothDistance, false);
      scrollListTo(0, true);
    },
  };
}

/** Phones always keep the position. In a browser, a list that has lost it is at its top. */
function hasKeptPosition(list: Pick<FlatList, 'getNativeScrollRef'> | null): boolean {
  const view = list?.getNativeScrollRef() as { scrollTop?: number } | null | undefined;
  return view?.scrollTop !== 0;
}
