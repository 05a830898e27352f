import { useCallback, useRef } from 'react';
import type { FlatListProps } from 'react-native';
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
  const onViewableItemsChanged = useCallback<
    NonNullable<FlatListProps<PostRecord>['onViewableItemsChanged']>
  >(({ viewableItems: [first] }) => {
    if (first?.index != null) reportPosition(first.index);
  }, []);

  return { pagination, showVote, onViewableItemsChanged };
}

const isPost = (id: string) => (row: PostRecord) => row.confession_id === id;
