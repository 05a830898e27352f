import type { PostRecord } from '@/shared/social/post';
import { createNews, useNews } from '@/ui/list/news';

export type PostNews = {
  postId: string;
  /** As the server holds it now; null once it is deleted. */
  post: PostRecord | null;
};

const postNews = createNews<PostNews>();

/** Tells the pages below, which show the post too, what was liked, commented or deleted on this one. */
export const tellPostNews = postNews.tell;

/** For lists of posts. */
export function usePostNews(onNews: (news: PostNews) => void): void {
  useNews(postNews, onNews);
}
