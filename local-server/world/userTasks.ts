import { DEFAULT_TIMEZONE_NAME, dayjs } from '@/shared/dates';
import { EnergyLogType } from '@/shared/energy/log-types';
import type {
  UserTaskDetail,
  UserTaskListItem,
  UserTaskSubmission,
} from '@/shared/energy/task-records';
import {
  assertGrantedEnergyInRange,
  doesUserTaskSubmissionCountTowardLimit,
} from '@/shared/energy/task-rewards';
import {
  USER_TASK_SUBMIT_MAX_IMAGES,
  USER_TASK_TEXT_CONTENT_MAX_LENGTH,
  UserTaskSubmissionStatus,
} from '@/shared/energy/tasks';
import { ForumEntityType } from '@/shared/social/moderation';
import { NotificationType } from '@/shared/social/notifications';
import { trimText } from '@/shared/util/text';
import { Refusal } from '../reply';
import type { Agenda } from './agenda';
import { countFrom } from './countFrom';
import type { Energy } from './energy';
import type { Notices } from './notices';
import { TASKS, type TaskScript } from './taskScripts';
import type { Uploads } from './uploads';
import type { ServerUser } from './users';

const REVIEW_MS = 60_000;
const LINK = /https?:\/\/\S+/;
const MIN_TEXT_LENGTH = 10;
/** The number of images that earns the full reward. */
const FULL_REWARD_PICTURES = 3;

type Submission = UserTaskSubmission & { userId: string; task: TaskScript };

type Services = { agenda: Agenda; energy: Energy; notices: Notices; uploads: Uploads };

export class UserTasks {
  private readonly submissions: Submission[] = [];
  private readonly nextId = countFrom(1);

  constructor(private readonly world: Services) {}

  list(user: ServerUser): UserTaskListItem[] {
    return TASKS.map((task) => this.describe(task, user));
  }

  getDetail(user: ServerUser, id: string | undefined): UserTaskDetail {
    const task = getTask(id);
    return {
      ...this.describe(task, user),
      content: task.content,
      my_submissions: this.submissionsOf(user, task)
        .map(({ userId: _, task: __, ...submission }) => submission)
        .reverse(),
    };
  }

  submit(user: ServerUser, id: string, { text_content = '', image_urls = [] as string[] }): void {
    const task = getTask(id);
    if (!this.describe(task, user).can_submit) throw new Refusal('已达提交上限');
    if (!trimText(text_content) && image_urls.length === 0) {
      throw new Refusal('请至少填写说明或上传一张图片');
    }
    if (text_content.length > USER_TASK_TEXT_CONTENT_MAX_LENGTH) throw new Refusal('说明太长了');
    if (image_urls.length > USER_TASK_SUBMIT_MAX_IMAGES) {
      throw new Refusal(`最多 ${USER_TASK_SUBMIT_MAX_IMAGES} 张图片`);
    }
    if (!image_urls.every((address) => this.world.uploads.find(address))) {
      throw new Refusal('图片已经失效，请重新上传');
    }
    const submission: Submission = {
      submission_id: String(this.nextId()),
      userId: user.user_id,
      task,
      status: UserTaskSubmissionStatus.Pending,
      image_urls,
      text_content,
      reject_reason: '',
      created_at: Date.now(),
      reviewed_at: null,
    };
    this.submissions.push(submission);
    this.world.agenda.plan(REVIEW_MS, this, this.review, user, submission);
  }

  private review(user: ServerUser, submission: Submission): void {
    const { energy, notices } = this.world;
    const { task } = submission;
    const reason = findProblem(submission);
    submission.reviewed_at = Date.now();
    submission.reject_reason = reason ?? '';
    submission.status = reason
      ? UserTaskSubmissionStatus.Rejected
      : UserTaskSubmissionStatus.Approved;
    const reward = rewardFor(submission);
    if (!reason) {
      const cause = { type: EnergyLogType.UserTaskReward, usage_summary: task.title };
      energy.change(user, { energy_pack: reward }, cause);
    }
    notices.add({
      userId: user.user_id,
      type: reason
        ? NotificationType.USER_TASK_SUBMISSION_REJECTED
        : NotificationType.USER_TASK_SUBMISSION_APPROVED,
      title: reason ? '任务未通过' : '任务奖励到账',
      content: reason
        ? `“${task.title}”未通过：${reason}`
        : `“${task.title}”已通过，${reward} 能量已到账`,
      relatedType: ForumEntityType.USER_TASK,
      relatedId: task.id,
    });
  }

  private describe(task: TaskScript, user: ServerUser): UserTaskListItem {
    const counted = this.submissionsOf(user, task).filter(({ status }) =>
      doesUserTaskSubmissionCountTowardLimit(status),
    );
    const today = dateOf(Date.now());
    const countedToday = counted.filter(({ created_at }) => dateOf(created_at) === today);
    const remaining_today = remaining(task.perDay, countedToday.length);
    const remaining_total = remaining(task.inAll, counted.length);
    const [reward_energy_min, reward_energy_max] = task.reward;
    return {
      user_task_id: task.id,
      title: task.title,
      reward_energy_min,
      reward_energy_max,
      remaining_today,
      remaining_total,
      can_submit: remaining_today !== 0 && remaining_total !== 0,
    };
  }

  private submissionsOf({ user_id }: ServerUser, task: TaskScript): Submission[] {
    return this.submissions.filter(
      (submission) => submission.userId === user_id && submission.task.id === task.id,
    );
  }
}

function getTask(id: string | undefined): TaskScript {
  const task = TASKS.find((script) => script.id === id);
  if (!task) throw new Refusal('任务不存在或已下架');
  return task;
}

function remaining(limit: number | undefined, count: number): number | null {
  return limit === undefined ? null : Math.max(0, limit - count);
}

function dateOf(time: number): string {
  return dayjs(time).tz(DEFAULT_TIMEZONE_NAME).format('YYYY-MM-DD');
}

function findProblem({ task, text_content, image_urls }: Submission): string | undefined {
  const reasons = task.needs;
  if (reasons.link && !LINK.test(text_content)) return reasons.link;
  if (reasons.picture && image_urls.length === 0) return reasons.picture;
  return trimText(text_content).length < MIN_TEXT_LENGTH ? reasons.words : undefined;
}

/** Returns a reward within the task's range, depending on the number of images. */
function rewardFor({ task, image_urls }: Submission): number {
  const [min, max] = task.reward;
  const extra = Math.round((max - min) * Math.min(1, image_urls.length / FULL_REWARD_PICTURES));
  return assertGrantedEnergyInRange({ min, max, granted_energy: min + extra });
}
