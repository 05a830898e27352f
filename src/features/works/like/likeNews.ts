import { createNews } from '@/ui/list/news';

/** For lists of liked works: hearts as they are pressed. */
export const likeNews = createNews<{ userId: string; isLiked: boolean }>();
