import type { CommentRecord } from '@/shared/social/comment';
import type { PostRecord } from '@/shared/social/post';
import type { ForumRelated } from '../types';

export type VoteEntity = Pick<PostRecord, 'confession_id'> | Pick<CommentRecord, 'comment_id'>;

export function relatedOf(entity: VoteEntity): ForumRelated {
  return 'confession_id' in entity
    ? { type: 'confession', id: entity.confession_id }
    : { type: 'comment', id: entity.comment_id };
}
