import type { UserTaskSubmissionStatus } from './tasks';

/** A reward task as the server lists it. */
export type UserTaskListItem = {
  user_task_id: string;
  title: string;
  reward_energy_min: number;
  reward_energy_max: number;
  /** The number of submissions that remain today and in total. Null means no limit. */
  remaining_today?: number | null;
  remaining_total?: number | null;
  can_submit: boolean;
};

export type UserTaskSubmission = {
  submission_id: string;
  status: UserTaskSubmissionStatus;
  image_urls: string[];
  text_content: string;
  reject_reason: string;
  created_at: number;
  reviewed_at: number | null;
};

export type UserTaskDetail = Pick<
  UserTaskListItem,
  'title' | 'reward_energy_min' | 'reward_energy_max' | 'remaining_today' | 'can_submit'
> & {
  /** Markdown */
  content: string;
  my_submissions: UserTaskSubmission[];
};
