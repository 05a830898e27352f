import type { PostRecord } from '@/shared/social/post';
import type { CursorPage } from '@/ui/list/createCursorPager';

/** What the newest answer of the server says about the posts that a feed holds. */
export function compareFeed(
  held: readonly PostRecord[],
  { items, pageSize }: CursorPage<PostRecord>,
) {
  const news = new Map(items.map((post) => [post.confession_id, post]));
  const isKnown = ({ confession_id }: PostRecord) => news.has(confession_id);
  // New posts push the last ones off the page: only what stands above one that is left can be gone.
  const end = items.length < pageSize ? held.length : held.findLastIndex(isKnown);
  const gone = held.slice(0, Math.max(end, 0)).filter((post) => !isKnown(post));
  const changed = held.flatMap((post) => {
    const now = news.get(post.confession_id);
    return now && JSON.stringify(now) !== JSON.stringify(post) ? now : [];
  });
  return {
    gone: new Set(gone.map((post) => post.confession_id)),
    changed: new Map(changed.map((post) => [post.confession_id, post])),
  };
}
