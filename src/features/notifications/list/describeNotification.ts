import type { NotificationRecord } from '@/shared/social/notification-record';
import { isSystemNotificationType, NotificationType } from '@/shared/social/notifications';

const ACTION_TEXTS: Partial<Record<NotificationType, string>> = {
  [NotificationType.COMMENT]: '评论了你',
  [NotificationType.REPLY]: '回复了你',
  [NotificationType.MODERATION_REJECTED]: '审核未通过',
  [NotificationType.REPORT_ACCEPTED]: '举报已受理',
  [NotificationType.REPORTED]: '被举报',
  [NotificationType.CREATION_PUBLISH_REJECTED]: '作品审核未通过',
  [NotificationType.CREATION_PUBLISH_APPROVED]: '作品已发布上架',
  [NotificationType.VOICE_MATERIAL_REMOVED]: '角色音色已下架',
  [NotificationType.PROMOTION_INVITE_CLAIMED]: '邀请奖励到账',
  [NotificationType.EARNINGS_WITHDRAW_PAID]: '提现已打款',
  [NotificationType.EARNINGS_WITHDRAW_REJECTED]: '提现未通过',
};

const LIKE_TYPES: readonly NotificationType[] = [
  NotificationType.UPVOTE,
  NotificationType.WORK_COMMENT_LIKED,
  NotificationType.BLUEPRINT_LIKED,
];

type NotificationTexts = {
  /** Whether the notification shows a bell instead of a user's avatar. */
  isSystem: boolean;
  heading: string;
  /** The notification's text. For a like or dislike, a preview of the post, comment or work. */
  body: string;
  mark?: 'like' | 'dislike';
  /** Whether the body only names the type of the event. */
  isActionOnly?: boolean;
};

export function describeNotification({
  type,
  title,
  content,
  actor_user_id,
  actor_nickname,
}: NotificationRecord): NotificationTexts {
  const isSystem = isSystemNotificationType(type) || !actor_user_id;
  const heading = isSystem ? title || '系统通知' : actor_nickname || '有人';
  if (LIKE_TYPES.includes(type)) return { isSystem, heading, body: content ?? '', mark: 'like' };
  if (type === NotificationType.DOWNVOTE) {
    return { isSystem, heading, body: content ?? '', mark: 'dislike' };
  }
  const body = content || title;
  if (body) return { isSystem, heading, body };
  return { isSystem, heading, body: ACTION_TEXTS[type] ?? '和你互动', isActionOnly: true };
}
