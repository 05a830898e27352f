import type { UserTaskListItem } from '@/shared/energy/task-records';
import {
  formatUserTaskRemainingHint,
  formatUserTaskSubmitBlockedLabel,
  mergeUserTaskListItems,
} from './userTaskFeed';

const task: UserTaskListItem = {
  user_task_id: 't1',
  title: '分享角色',
  reward_energy_min: 10,
  reward_energy_max: 50,
  can_submit: true,
};

test.each([
  [{}, null],
  [{ remaining_today: null, remaining_total: null }, null],
  [{ remaining_total: 3 }, '还可提交 3 次'],
  [{ remaining_total: 3, remaining_today: 2 }, '今日还可提交 2 次'],
  [{ remaining_today: 0, can_submit: false }, '已达上限'],
])('shows how many submissions are left with the limits %j', (limits, hint) => {
  const [invitation, serverTask] = mergeUserTaskListItems([{ ...task, ...limits }]);
  expect(invitation).toMatchObject({ user_task_id: 'BUILTIN_invite', action_label: '去邀请' });
  expect(serverTask && formatUserTaskRemainingHint(serverTask)).toBe(hint);
});

test('mentions the daily limit only if it has been reached', () => {
  const labels = [0, null, 2].map((remaining_today) =>
    formatUserTaskSubmitBlockedLabel({ remaining_today }),
  );
  expect(labels).toEqual(['今日已达上限', '已达上限', '已达上限']);
});
