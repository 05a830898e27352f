import { useEffect } from 'react';
import type { PostRecord } from '@/shared/social/post';
import { useNewest } from '@/ui/controls/useNewest';

export type PostNews = {
  postId: string;
  /** As the server holds it now; null once it is deleted. */
  post: PostRecord | null;
};

type Listener = (news: PostNews) => void;

const listeners = new Set<Listener>();

/** Tells the pages below, which show the post too, what was liked, commented or deleted on this one. */
export function tellPostNews(news: PostNews): void {
  for (const listener of listeners) listener(news);
}

/** For lists of posts: also a page that lies under another one hears the news. */
export function usePostNews(onNews: Listener): void {
  const newest = useNewest(onNews);
  useEffect(() => {
    const listener: Listener = (news) => newest.current(news);
    listeners.add(listener);
    return () => void listeners.delete(listener);
  }, []);
}
