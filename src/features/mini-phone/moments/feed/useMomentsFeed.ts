import { useCallback, useRef } from 'react';
import type { FlatListProps } from 'react-native';
import { applyVote } from '@/features/posts/card/applyVote';
import { usePostNews } from '@/features/posts/postNews';
import type { ReadOptions } from '@/platform/server/readOptions';
import { useCurrentUser } from '@/platform/session/useGlobalAuthStore';
import type { PostRecord, VoteResult } from '@/shared/social/post';
import { useFocusAndForegroundEffect } from '@/ui/hooks/useFocusAndForegroundEffect';
import { useNewest } from '@/ui/hooks/useNewest';
import { useReturn } from '@/ui/hooks/useReturn';
import { useCursorPagination } from '@/ui/list/useCursorPagination';
import { apiConfessionsGetPublicList, type MomentsFeedQuery } from './api';

/** The posts of a feed, with what the user does to them here and on their own pages. */
export function useMomentsFeed({ sort, userId }: MomentsFeedQuery) {
  const load = (cursor?: number, options?: ReadOptions) =>
    apiConfessionsGetPublicList({ params: { cursor, sort, userId } }, options);
  const pagination = useCursorPagination({
    loadData: (cursor?: number) => load(cursor),
    keepsRows: true,
  });
  const { renew, notePlace, updateItem, removeItem } = pagination;
  const nickname = useNewest(useCurrentUser()?.nickname);

  const takeVote = useCallback(
    (id: string, result: VoteResult) =>
      updateItem(isPost(id), (row) => ({ ...row, ...applyVote(row, result, nickname.current) })),
    [],
  );
  usePostNews(({ postId, post }) => {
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
  // Friends like, comment and delete at any time, and a hidden tab hears no news. Newer posts are
  // left to the look for them, which tells a reader further down.
  useReturn(() =>
    renew({
      loadData: async (cursor) => {
        const page = await load(cursor, { silentError: true });
        // Out of sight the list would lose the reader's place. The next return reads it again.
        if (!isInSight.current) throw new Error('The feed is out of sight');
        return page;
      },
      getStart: ({ created_at }) => created_at + 1,
    }),
  );
  const onViewableItemsChanged = useCallback<
    NonNullable<FlatListProps<PostRecord>['onViewableItemsChanged']>
  >(({ viewableItems: [first] }) => {
    if (first?.index != null) notePlace(first.index);
  }, []);

  return { pagination, takeVote, onViewableItemsChanged };
}

const isPost = (id: string) => (row: PostRecord) => row.confession_id === id;
