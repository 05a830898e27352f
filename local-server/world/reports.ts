import type { ForumEntityType, ReportReason } from '@/shared/social/moderation';
import type { ServerUser } from './users';

/** A user's report. Reported content is also blocked for the user, except for comments on works. */
export type Report = {
  reporterId: ServerUser['user_id'];
  relatedType: ForumEntityType;
  relatedId: string;
  reason: ReportReason;
  description?: string;
  createdAt: number;
};
