import { createNews } from '@/ui/list/news';

/** Reports changed likes to the lists of liked works. */
export const likeNews = createNews<{ userId: string; isLiked: boolean }>();
