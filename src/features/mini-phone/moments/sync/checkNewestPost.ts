/** Up to this scroll offset, the list counts as being at the top. */
export const MOMENTS_FEED_AT_TOP_SCROLL_THRESHOLD = 480;

type FeedState = {
  /** Whether any row of the list is the newest post. */
  isShown: boolean;
  /** The id of the newest known post at the time of the last reload. */
  reloadedFor?: string | null;
  scrollY: number;
};

/** Decides what to do about the newest post on the server. */
export function checkNewestPost(
  newestPostId: string | null,
  { isShown, reloadedFor, scrollY }: FeedState,
): 'upToDate' | 'reload' | 'offer' | 'ignore' {
  if (newestPostId === null || isShown) return 'upToDate';
  // Without this check, a post that a reload doesn't show would cause endless reloads.
  if (newestPostId === reloadedFor) return 'ignore';
  return scrollY <= MOMENTS_FEED_AT_TOP_SCROLL_THRESHOLD ? 'reload' : 'offer';
}
