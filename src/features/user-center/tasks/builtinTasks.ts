import { router } from 'expo-router';
import { DEFAULT_PROMOTION_INVITE_ENERGY_GRANT } from '@/shared/energy/invites';
import { BuiltinUserTaskId, toBuiltinUserTaskId } from '@/shared/energy/tasks';
import type { UserTaskFeedItem } from './types';

type BuiltinUserTaskPlugin = {
  id: BuiltinUserTaskId;
  sort_order: number;
  getFeedItem: () => UserTaskFeedItem;
  /** Opens the task's own page instead of the general task page. */
  open: () => void;
};

const INVITE_USER_TASK_CONFIG = {
  title: '每邀请1位新用户得奖励',
  reward_energy_min: DEFAULT_PROMOTION_INVITE_ENERGY_GRANT,
  reward_energy_max: DEFAULT_PROMOTION_INVITE_ENERGY_GRANT,
  remaining_today: null,
  remaining_total: null,
  can_submit: true,
  action_label: '去邀请',
};

const InviteUserTaskPlugin: BuiltinUserTaskPlugin = {
  id: BuiltinUserTaskId.Invite,
  sort_order: 0,
  getFeedItem: () => ({
    user_task_id: toBuiltinUserTaskId(BuiltinUserTaskId.Invite),
    ...INVITE_USER_TASK_CONFIG,
  }),
  // Returns to the invitation page if it is already open, or replaces the current page with it.
  open: () => router.dismissTo('/invite-friends'),
};

const PLUGINS = [InviteUserTaskPlugin].sort((one, other) => one.sort_order - other.sort_order);

export function listBuiltinUserTaskFeedItems(): UserTaskFeedItem[] {
  return PLUGINS.map((plugin) => plugin.getFeedItem());
}

export function openBuiltinUserTask(id: string): void {
  const plugin = PLUGINS.find((candidate) => toBuiltinUserTaskId(candidate.id) === id);
  if (!plugin) throw new Error(`未知内置任务：${id}`);
  plugin.open();
}
