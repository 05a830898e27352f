import type { ForumEntityType, ReportReason } from '@/shared/social/moderation';
import type { ServerUser } from './users';

/** A user's report. It also blocks what was reported, except for comments on works. */
export type Report = {
  reporterId: ServerUser['user_id'];
  relatedType: ForumEntityType;
  relatedId: string;
  reason: ReportReason;
  description?: string;
  createdAt: number;
};
