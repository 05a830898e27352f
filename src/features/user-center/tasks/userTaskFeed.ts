import { router } from 'expo-router';
import type { UserTaskListItem } from '@/shared/energy/task-records';
import { listBuiltinUserTaskFeedItems } from './builtinTasks';
import type { UserTaskFeedItem } from './types';

/** Returns the task list, with the built-in tasks first. */
export function mergeUserTaskListItems(
  items: readonly UserTaskListItem[] | null | undefined,
): UserTaskFeedItem[] {
  return [...listBuiltinUserTaskFeedItems(), ...(items ?? []).map(toFeedItem)];
}

function toFeedItem(item: UserTaskListItem): UserTaskFeedItem {
  return {
    user_task_id: item.user_task_id,
    title: item.title,
    reward_energy_min: item.reward_energy_min,
    reward_energy_max: item.reward_energy_max,
    remaining_today: item.remaining_today,
    remaining_total: item.remaining_total,
    can_submit: item.can_submit,
    action_label: '去提交',
  };
}

export function formatUserTaskRemainingHint({
  can_submit,
  remaining_today,
  remaining_total,
}: UserTaskFeedItem): string | null {
  if (!can_submit) return '已达上限';
  if (remaining_today != null) return `今日还可提交 ${remaining_today} 次`;
  return remaining_total == null ? null : `还可提交 ${remaining_total} 次`;
}

export function formatUserTaskSubmitBlockedLabel({
  remaining_today,
}: Pick<UserTaskFeedItem, 'remaining_today'>): string {
  return remaining_today === 0 ? '今日已达上限' : '已达上限';
}

export function openUserTaskFeedItem({ user_task_id }: UserTaskFeedItem): void {
  router.navigate({ pathname: '/user-task-submit', params: { user_task_id } });
}
