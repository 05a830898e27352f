import type { PostRecord } from '@/shared/social/post';
import { createNews, useNews } from '@/ui/list/news';

const momentNews = createNews<PostRecord>();

/** Tells the feed of a moment that is out, also when its writer did not wait for it. */
export const tellMomentNews = momentNews.tell;

export function useMomentNews(onNews: () => void): void {
  useNews(momentNews, onNews);
}
