import { apiClient } from '@/platform/server/apiClient';
import type { ArticleRecord } from '@/shared/social/article-record';

export function apiArticlesGetById({ params }: { params: { articleId: string } }) {
  return apiClient.get<ArticleRecord>('/articles/getById', { params });
}
