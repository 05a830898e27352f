import type { ForumEntityType, ReportReason } from '@/shared/social/moderation';
import type { ServerUser } from './users';

/** Reported content counts as blocked by whoever reported it. */
export type Report = {
  reporterId: ServerUser['user_id'];
  relatedType: ForumEntityType;
  relatedId: string;
  reason: ReportReason;
  description?: string;
  createdAt: number;
};
