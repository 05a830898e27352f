import { useEffect, useRef, useState } from 'react';
import { usePostChanges } from '@/features/posts/postChanges';
import { createPoller } from '@/platform/server/createPoller';
import type { PostRecord } from '@/shared/social/post';
import { useFocusAndForegroundEffect } from '@/ui/hooks/useFocusAndForegroundEffect';
import { useNewest } from '@/ui/hooks/useNewest';
import { apiConfessionsGetPublicList, type MomentsFeedQuery } from '../feed/api';
import { checkNewestPost } from './checkNewestPost';

export const MOMENTS_FEED_SYNC_INTERVAL_MS = 3_600_000;

type FeedSyncOptions = {
  query: MomentsFeedQuery;
  posts: readonly PostRecord[];
  loading: boolean;
  getScrollY: () => number;
  scrollToTop: () => void;
  /** Reloads the first page. */
  reload: () => Promise<unknown>;
};

/**
 * Checks for newer posts while the feed is in front. If the reader is near the top, the posts
 * appear automatically. Otherwise, a banner offers them.
 */
export function useMomentsFeedSync(options: FeedSyncOptions) {
  const newest = useNewest(options);
  const [hasPendingNewFeed, setHasPendingNewFeed] = useState(false);
  const isActive = useRef(false);
  const newestPostId = useRef<string | null>(null);
  const reloadedFor = useRef<string | null>(null);
  /**
   * Whether a response was ignored because the list was loading. The feed then checks again after
   * the load, because the next poll is an hour away.
   */
  const hasSkippedCheck = useRef(false);

  const [poller] = useState(() =>
    createPoller(async (isCurrent) => {
      const { sort, userId } = newest.current.query;
      try {
        const page = await apiConfessionsGetPublicList(
          { params: { limit: 1, sort, userId } },
          { silentError: true },
        );
        if (!isCurrent()) return;
        hasSkippedCheck.current = newest.current.loading;
        if (hasSkippedCheck.current) return;
        newestPostId.current = page.items[0]?.confession_id ?? null;
        handleNewestPost();
      } catch (error) {
        console.warn('[useMomentsFeedSync] checking for new moments failed', error);
      }
    }, MOMENTS_FEED_SYNC_INTERVAL_MS),
  );

  const isShown = (postId: string | null) =>
    newest.current.posts.some(({ confession_id }) => confession_id === postId);

  const handleNewestPost = () => {
    const verdict = checkNewestPost(newestPostId.current, {
      isShown: isShown(newestPostId.current),
      reloadedFor: reloadedFor.current,
      scrollY: newest.current.getScrollY(),
    });
    if (verdict === 'upToDate') setHasPendingNewFeed(false);
    if (verdict === 'reload') void refreshFeed();
    if (verdict === 'offer') {
      setHasPendingNewFeed(true);
      poller.stopPolling();
    }
  };

  const refreshFeed = async () => {
    poller.stopPolling();
    setHasPendingNewFeed(false);
    reloadedFor.current = newestPostId.current;
    try {
      await newest.current.reload();
    } catch {
      // The list has already shown the error. The banner offers the new post if the list lacks it.
      setHasPendingNewFeed(newestPostId.current !== null && !isShown(newestPostId.current));
    }
    if (isActive.current) poller.startPolling();
  };

  const checkNow = () => {
    if (!isActive.current) return; // the next visit starts with a check
    poller.stopPolling();
    poller.startPolling();
  };

  useEffect(() => {
    if (options.loading || !hasSkippedCheck.current || !isActive.current) return;
    hasSkippedCheck.current = false;
    checkNow();
  }, [options.loading]);
  // The user may have just published the post, so the feed checks for it right away.
  usePostChanges(({ postId, post }) => {
    if (post && !isShown(postId)) checkNow();
  });

  useFocusAndForegroundEffect(
    () => {
      isActive.current = true;
      poller.startPolling();
    },
    () => {
      isActive.current = false;
      poller.stopPolling();
    },
  );

  return {
    // An empty feed shows a retry button instead of the banner.
    hasPendingNewFeed: hasPendingNewFeed && options.posts.length > 0,
    refreshFeed,
    applyPendingNewFeed: () => {
      newest.current.scrollToTop();
      void refreshFeed();
    },
  };
}
