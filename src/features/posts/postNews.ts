import type { PostRecord } from '@/shared/social/post';
import { createNews, useNews } from '@/ui/list/news';

export type PostNews = {
  postId: string;
  /** The current version of the post, or null if it was deleted. */
  post: PostRecord | null;
};

const postNews = createNews<PostNews>();

/** Notifies other pages that show the post when it is liked, commented on or deleted. */
export const tellPostNews = postNews.tell;

/** Calls `onNews` whenever a post changes, even on a covered page. */
export function usePostNews(onNews: (news: PostNews) => void): void {
  useNews(postNews, onNews);
}
