import type { ValueOf } from '@/shared/util/types';

export const USER_TASK_SUBMIT_MAX_IMAGES = 12;
export const USER_TASK_TITLE_MAX_LENGTH = 200;
export const USER_TASK_TEXT_CONTENT_MAX_LENGTH = 2000;
export const USER_TASK_REJECT_REASON_MAX_LENGTH = 500;

export const UserTaskStatus = { Published: 'published', Unpublished: 'unpublished' } as const;
export type UserTaskStatus = ValueOf<typeof UserTaskStatus>;

export const UserTaskSubmissionStatus = {
  Pending: 'pending',
  Approved: 'approved',
  Rejected: 'rejected',
} as const;
export type UserTaskSubmissionStatus = ValueOf<typeof UserTaskSubmissionStatus>;

export const UserTaskReviewAction = { Approve: 'approve', Reject: 'reject' } as const;
export type UserTaskReviewAction = ValueOf<typeof UserTaskReviewAction>;

/** Tasks that the app itself adds to the server's list. */
export const BuiltinUserTaskId = { Invite: 'invite' } as const;
export type BuiltinUserTaskId = ValueOf<typeof BuiltinUserTaskId>;

export const USER_TASK_BUILTIN_ID_PREFIX = 'BUILTIN_';

export function toBuiltinUserTaskId(key: BuiltinUserTaskId): string {
  return USER_TASK_BUILTIN_ID_PREFIX + key;
}

export function isBuiltinUserTaskId(id: string): boolean {
  return id.startsWith(USER_TASK_BUILTIN_ID_PREFIX);
}

export function formatUserTaskRewardEnergyRange(min: number, max: number): string {
  return min === max ? `+${min}` : `+${min}～${max}`;
}
