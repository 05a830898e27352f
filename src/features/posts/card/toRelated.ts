import type { CommentRecord } from '@/shared/social/comment';
import type { PostRecord } from '@/shared/social/post';
import type { ForumRelated } from '../types';

export function toRelated(
  entity: Pick<PostRecord, 'confession_id'> | Pick<CommentRecord, 'comment_id'>,
): ForumRelated {
  return 'confession_id' in entity
    ? { type: 'confession', id: entity.confession_id }
    : { type: 'comment', id: entity.comment_id };
}
