import { Hono } from 'hono';
import { ownValue } from '@/shared/util/values';
import { Refusal, reply } from '../reply';
import { ARTICLES } from '../world/articles';

export function articlesRoutes() {
  return new Hono().get('/articles/getById', (c) => {
    const article = ownValue(ARTICLES, c.req.query('articleId') ?? '');
    if (!article) throw new Refusal('文章不存在或已下线');
    return reply(c, article);
  });
}
