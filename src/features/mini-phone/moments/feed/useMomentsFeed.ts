import { useCallback, useRef, useState } from 'react';
import type { FlatListProps } from 'react-native';
import { createStore } from 'zustand';
import { applyVote } from '@/features/posts/card/applyVote';
import { usePostChanges } from '@/features/posts/postChanges';
import type { ReadOptions } from '@/platform/server/readOptions';
import { useCurrentUser } from '@/platform/session/useGlobalAuthStore';
import type { PostRecord, VoteResult } from '@/shared/social/post';
import { useFocusAndForegroundEffect } from '@/ui/hooks/useFocusAndForegroundEffect';
import { useNewest } from '@/ui/hooks/useNewest';
import { useReturn } from '@/ui/hooks/useReturn';
import { useCursorPagination } from '@/ui/list/useCursorPagination';
import { apiConfessionsGetPublicList, type MomentsFeedQuery } from './api';

/** How many posts above and below the visible ones load their video as well. */
const VIDEOS_AHEAD = 3;

/** Loads a feed's posts, and updates them after a like, comment or deletion on any page. */
export function useMomentsFeed({ sort, userId }: MomentsFeedQuery) {
  const load = (cursor?: number, options?: ReadOptions) =>
    apiConfessionsGetPublicList({ params: { cursor, sort, userId } }, options);
  const pagination = useCursorPagination({
    loadData: (cursor?: number) => load(cursor),
    keepsRows: true,
  });
  const { renew, reportPosition, updateItem, removeItem } = pagination;
  const nickname = useNewest(useCurrentUser()?.nickname);

  const showVote = useCallback(
    (id: string, result: VoteResult) =>
      updateItem(isPost(id), (row) => ({ ...row, ...applyVote(row, result, nickname.current) })),
    [],
  );
  usePostChanges(({ postId, post }) => {
    if (post) updateItem(isPost(postId), (row) => ({ ...row, ...post }));
    else removeItem(isPost(postId));
  });

  const isInSight = useRef(false);
  useFocusAndForegroundEffect(
    () => {
      isInSight.current = true;
    },
    () => {
      isInSight.current = false;
    },
  );
  // Refreshes the loaded posts on return, because friends may have reacted to them, and a hidden
  // tab misses changes made on other pages. `useMomentsFeedSync` loads newer posts.
  useReturn(() =>
    renew({
      loadData: async (cursor) => {
        const page = await load(cursor, { silentError: true });
        // Discards the page if the list is hidden, because updating it would lose the scroll
        // position. The list refreshes again on the next return.
        if (!isInSight.current) throw new Error('The feed is not visible');
        return page;
      },
      getStart: ({ created_at }) => created_at + 1,
    }),
  );
  const posts = useNewest(pagination.data);
  const [idsNearView] = useState(() => createStore<readonly string[]>(() => []));
  const onViewableItemsChanged = useCallback<
    NonNullable<FlatListProps<PostRecord>['onViewableItemsChanged']>
  >(({ viewableItems }) => {
    // The list shows repeated posts only once, so its indexes differ from those in `posts`.
    const ids = posts.current.map(({ confession_id }) => confession_id);
    const first = ids.indexOf(viewableItems[0]?.item.confession_id);
    const last = ids.indexOf(viewableItems.at(-1)?.item.confession_id);
    if (first < 0 || last < 0) return;
    reportPosition(first);
    const nearIds = ids.slice(Math.max(0, first - VIDEOS_AHEAD), last + VIDEOS_AHEAD + 1);
    idsNearView.setState(nearIds, true);
  }, []);

  return { pagination, showVote, onViewableItemsChanged, idsNearView };
}

const isPost = (id: string) => (row: PostRecord) => row.confession_id === id;
