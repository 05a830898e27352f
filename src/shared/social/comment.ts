import type { UserId } from '@/shared/account/session';
import type { ModerationStatus } from './moderation';

/** A comment on a post. */
export type CommentRecord = {
  comment_id: string;
  /** The comment that this one replies to. Missing or empty for a comment on the post itself. */
  parent_comment_id?: string | null;
  user_id: UserId;
  nickname: string;
  avatar_url: string;
  content: string;
  moderation_status?: ModerationStatus;
  moderation_reason?: string;
  created_at: number;
};
