import { ForumEntityType } from '@/shared/social/moderation';
import type { NotificationRecord } from '@/shared/social/notification-record';
import { NotificationType } from '@/shared/social/notifications';

/** The fields that determine which page a notification or a push opens. */
export type NotificationTarget = Pick<
  NotificationRecord,
  'type' | 'related_type' | 'related_id' | 'context_id'
>;

/** The page that a notification opens, and the text of its link. */
export type NotificationDestination =
  | { kind: 'creation-editor' | 'work-overview'; userId: string; previewText: '查看作品' }
  | { kind: 'user-profile'; userId: string; previewText: '查看角色' }
  | { kind: 'user-task-submit'; userTaskId: string; previewText: '查看任务' }
  | { kind: 'user-earnings-withdraw'; previewText: '查看提现' }
  | { kind: 'confession-detail'; postId: string; commentId?: string; previewText: '查看动态' }
  | { kind: 'none'; previewText: '' };

const TYPES_THAT_OPEN_POSTS: readonly NotificationType[] = [
  NotificationType.COMMENT,
  NotificationType.REPLY,
  NotificationType.UPVOTE,
  NotificationType.DOWNVOTE,
];

export function resolveNotificationDestination({
  type,
  related_type,
  related_id,
  context_id,
}: NotificationTarget): NotificationDestination {
  switch (type) {
    case NotificationType.EARNINGS_WITHDRAW_PAID:
    case NotificationType.EARNINGS_WITHDRAW_REJECTED:
      return { kind: 'user-earnings-withdraw', previewText: '查看提现' };
    case NotificationType.CREATION_PUBLISH_REJECTED:
      if (!related_id) break;
      return { kind: 'creation-editor', userId: related_id, previewText: '查看作品' };
    case NotificationType.CREATION_PUBLISH_APPROVED:
    case NotificationType.BLUEPRINT_LIKED:
      if (!related_id) break;
      return { kind: 'work-overview', userId: related_id, previewText: '查看作品' };
    case NotificationType.VOICE_MATERIAL_REMOVED:
      if (!related_id) break;
      return { kind: 'user-profile', userId: related_id, previewText: '查看角色' };
    case NotificationType.USER_TASK_SUBMISSION_APPROVED:
    case NotificationType.USER_TASK_SUBMISSION_REJECTED:
    case NotificationType.PROMOTION_INVITE_CLAIMED:
      if (!related_id) break;
      return { kind: 'user-task-submit', userTaskId: related_id, previewText: '查看任务' };
  }
  if (!context_id) return { kind: 'none', previewText: '' };

  const isAboutComment = related_type === ForumEntityType.COMMENT;
  const isAboutPost = isAboutComment || related_type === ForumEntityType.CONFESSION;
  if (isAboutPost && TYPES_THAT_OPEN_POSTS.includes(type)) {
    const commentId = isAboutComment ? related_id : undefined;
    return { kind: 'confession-detail', postId: context_id, commentId, previewText: '查看动态' };
  }
  if (related_type === ForumEntityType.WORK_COMMENT) {
    return { kind: 'work-overview', userId: context_id, previewText: '查看作品' };
  }
  return { kind: 'none', previewText: '' };
}
