import { POST_CONFIG } from '@/shared/social/post';

/** Returns why a trimmed text can't be published, or null if it can. */
export function findContentProblem(content: string): string | null {
  if (!content) return '内容不能为空';
  if (content.length < POST_CONFIG.MIN_LENGTH) {
    return `内容太短（最少 ${POST_CONFIG.MIN_LENGTH} 字符）`;
  }
  if (content.length > POST_CONFIG.MAX_LENGTH) {
    return `内容太长（最多 ${POST_CONFIG.MAX_LENGTH} 字符）`;
  }
  return null;
}
