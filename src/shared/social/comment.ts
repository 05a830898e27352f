import type { UserId } from '@/shared/account/session';
import type { ModerationStatus } from './moderation';

/** A comment on a post. */
export type CommentRecord = {
  comment_id: string;
  /** The comment that it answers; missing or empty below the post itself. */
  parent_comment_id?: string | null;
  user_id: UserId;
  nickname: string;
  avatar_url: string;
  content: string;
  moderation_status?: ModerationStatus;
  moderation_reason?: string;
  created_at: number;
};
