/** Down to here the list counts as standing at its top. */
export const MOMENTS_FEED_AT_TOP_SCROLL_THRESHOLD = 480;

type FeedPlace = {
  /** Also further down: the posts above it may have been deleted meanwhile. */
  isShown: boolean;
  /** The newest one at the time of the last reload. */
  reloadedFor?: string | null;
  scrollY: number;
};

/** What to do about the newest post that the server has. */
export function judgeFeedHead(
  head: string | null,
  { isShown, reloadedFor, scrollY }: FeedPlace,
): 'upToDate' | 'reload' | 'offer' | 'ignore' {
  if (head === null || isShown) return 'upToDate';
  // A reload did not bring it to the top, and the next one would not either.
  if (head === reloadedFor) return 'ignore';
  return scrollY <= MOMENTS_FEED_AT_TOP_SCROLL_THRESHOLD ? 'reload' : 'offer';
}
