import { useCallback, useEffect, useRef } from 'react';
import { applyVote } from '@/features/posts/card/applyVote';
import { usePostNews } from '@/features/posts/postNews';
import { useCurrentUser } from '@/platform/session/useGlobalAuthStore';
import type { PostRecord, VoteResult } from '@/shared/social/post';
import { useNewest } from '@/ui/controls/useNewest';
import { useCursorPagination } from '@/ui/list/useCursorPagination';
import { apiConfessionsGetPublicList, type MomentsFeedQuery } from './api';
import { compareFeed } from './compareFeed';

/** The posts of a feed, with what the user does to them here and on their own pages. */
export function useMomentsFeed({ sort, userId }: MomentsFeedQuery) {
  const pagination = useCursorPagination({
    loadData: (cursor?: number) =>
      apiConfessionsGetPublicList({ params: { cursor, sort, userId } }),
    keepsRows: true,
  });
  const { updateItem, removeItem } = pagination;
  const held = useNewest(pagination.data);
  /** Counts what the user does to the posts: an answer from before must not take it back. */
  const changes = useRef(0);
  const nickname = useNewest(useCurrentUser()?.nickname);

  const takeVote = useCallback((id: string, result: VoteResult) => {
    changes.current += 1;
    updateItem(isPost(id), (row) => ({ ...row, ...applyVote(row, result, nickname.current) }));
  }, []);
  usePostNews(({ postId, post }) => {
    changes.current += 1;
    if (post) updateItem(isPost(postId), (row) => ({ ...row, ...post }));
    else removeItem(isPost(postId));
  });

  // A tab that was hidden has heard no news. Its rows change in place, so that the reader's stays.
  useEffect(() => {
    let isShown = true;
    const readAgain = async () => {
      const before = changes.current;
      // What a reload brings meanwhile is newer than the answer.
      const posts = held.current;
      if (posts.length === 0) return;
      const page = await apiConfessionsGetPublicList({
        params: { sort, userId },
        silentError: true,
      });
      if (!isShown) return;
      if (changes.current !== before) return readAgain();
      const { gone, changed } = compareFeed(posts, page);
      if (gone.size > 0) removeItem(({ confession_id }) => gone.has(confession_id));
      if (changed.size === 0) return;
      updateItem(
        ({ confession_id }) => changed.has(confession_id),
        (row) => changed.get(row.confession_id) ?? row,
      );
    };
    readAgain().catch((error) => console.debug('[moments] reading the feed again failed', error));
    return () => {
      isShown = false;
    };
  }, []);

  return { pagination, takeVote };
}

const isPost = (id: string) => (row: PostRecord) => row.confession_id === id;
