import { useCallback } from 'react';
import { applyVote } from '@/features/posts/card/applyVote';
import { usePostNews } from '@/features/posts/postNews';
import { useCurrentUser } from '@/platform/session/useGlobalAuthStore';
import type { PostRecord, VoteResult } from '@/shared/social/post';
import { useNewest } from '@/ui/controls/useNewest';
import { useCursorPagination } from '@/ui/list/useCursorPagination';
import { apiConfessionsGetPublicList, type MomentsFeedQuery } from './api';

/** The posts of a feed, with what the user does to them here and on their own pages. */
export function useMomentsFeed({ sort, userId }: MomentsFeedQuery) {
  const pagination = useCursorPagination({
    loadData: (cursor?: number) =>
      apiConfessionsGetPublicList({ params: { cursor, sort, userId } }),
    keepsRows: true,
  });
  const { updateItem, removeItem } = pagination;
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

  return { pagination, takeVote };
}

const isPost = (id: string) => (row: PostRecord) => row.confession_id === id;
