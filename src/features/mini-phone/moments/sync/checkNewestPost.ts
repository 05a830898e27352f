/** Up to this scroll offset, the list counts as being at the top. */
export const MOMENTS_FEED_AT_TOP_SCROLL_THRESHOLD = 480;

type FeedPlace = {
  /** Whether the list contains the newest post. Deleted posts may still be above it. */
  isShown: boolean;
  /** The id of the newest post at the time of the last reload. */
  reloadedFor?: string | null;
  scrollY: number;
};

/** Decides what to do about the newest post on the server. */
export function checkNewestPost(
  newestPostId: string | null,
  { isShown, reloadedFor, scrollY }: FeedPlace,
): 'upToDate' | 'reload' | 'offer' | 'ignore' {
  if (newestPostId === null || isShown) return 'upToDate';
  // The last reload didn't show this post, so another reload wouldn't either.
  if (newestPostId === reloadedFor) return 'ignore';
  return scrollY <= MOMENTS_FEED_AT_TOP_SCROLL_THRESHOLD ? 'reload' : 'offer';
}
