import type { ValueOf } from '@/shared/util/types';

export enum ModerationStatus {
  UNDER_REVIEW = 0,
  APPROVED = 1,
  REJECTED = 2,
  NO_NEED = 3,
  PENDING = 4,
}

/** Returns the badge that authors see on their own posts and comments. */
export function getUgcModerationBadgeLabel(status: number | null | undefined): string | null {
  switch (status) {
    case undefined:
    case null:
    case ModerationStatus.APPROVED:
    case ModerationStatus.NO_NEED:
      return null;
    case ModerationStatus.REJECTED:
      return '未通过';
    default:
      return '审核中';
  }
}

/** The kind of object that a report, a vote or a notification points to. */
export const ForumEntityType = {
  CONFESSION: 'confession',
  COMMENT: 'comment',
  WORK_COMMENT: 'work_comment',
  USER_AGENT: 'user_agent',
  CHAT_SESSION: 'chat_session',
  PROMOTION_INVITE_CLAIM: 'promotion_invite_claim',
  USER_TASK: 'user_task',
  USER_TASK_SUBMISSION: 'user_task_submission',
  EARNINGS_WITHDRAW: 'earnings_withdraw',
} as const;
export type ForumEntityType = ValueOf<typeof ForumEntityType>;

export enum VoteType {
  UPVOTE = 1,
  DOWNVOTE = -1,
  NO_VOTE = 0,
}

export const ReportReason = {
  HARASSMENT: 'harassment',
  VIOLENCE: 'violence',
  PORNOGRAPHY: 'pornography',
  SPAM: 'spam',
  OTHER: 'other',
} as const;
export type ReportReason = ValueOf<typeof ReportReason>;

export const REPORT_REASON_LABELS: Readonly<Record<ReportReason, string>> = {
  harassment: '骚扰',
  violence: '暴力',
  pornography: '色情',
  spam: '垃圾信息',
  other: '其他',
};

export const ReportHandleStatus = { Pending: 'pending', Handled: 'handled' } as const;
export type ReportHandleStatus = ValueOf<typeof ReportHandleStatus>;

export const REPORT_HANDLE_STATUS_LABELS: Readonly<Record<ReportHandleStatus, string>> = {
  pending: '待处理',
  handled: '已处理',
};

export const REPORT_RELATED_TYPE_LABELS = {
  confession: '朋友圈帖子',
  comment: '朋友圈评论',
  work_comment: '作品评论',
} as const satisfies Partial<Record<ForumEntityType, string>>;
