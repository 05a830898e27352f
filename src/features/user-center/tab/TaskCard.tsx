import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import type { UserTaskListItem } from '@/shared/energy/task-records';
import { formatUserTaskRewardEnergyRange } from '@/shared/energy/tasks';
import { EnergyIcon } from '@/ui/display/EnergyIcon';
import { PillButton } from '../PillButton';
import type { UserTaskFeedItem } from '../tasks/types';
import {
  formatUserTaskRemainingHint,
  mergeUserTaskListItems,
  openUserTaskFeedItem,
} from '../tasks/userTaskFeed';
import { UserCenterCard } from '../UserCenterCard';
import { USER_CENTER_COLORS } from '../userCenterColors';

export function TaskCard({ items }: { items?: UserTaskListItem[] | null }) {
  return (
    <TrackReport name="做任务赚能量" event={TrackEventType.Expose}>
      <UserCenterCard title="做任务赚能量">
        <View style={styles.rows}>
          {mergeUserTaskListItems(items).map((task, index) => (
            <TaskRow key={task.user_task_id} task={task} isFirst={index === 0} />
          ))}
        </View>
      </UserCenterCard>
    </TrackReport>
  );
}

function TaskRow({ task, isFirst }: { task: UserTaskFeedItem; isFirst: boolean }) {
  const { user_task_id, title, reward_energy_min, reward_energy_max, action_label } = task;
  const hint = formatUserTaskRemainingHint(task);
  return (
    <View style={[styles.row, !isFirst && styles.hairline]}>
      <View style={styles.texts}>
        <Text style={styles.title}>{title}</Text>
        <View style={styles.reward}>
          <EnergyIcon size={14} />
          <Text style={styles.amount}>
            {formatUserTaskRewardEnergyRange(reward_energy_min, reward_energy_max)}
          </Text>
          {hint && <Text style={styles.hint}>{`· ${hint}`}</Text>}
        </View>
      </View>
      <TrackReport name="去提交任务" event={TrackEventType.Click} extra={{ user_task_id }}>
        <PillButton label={action_label} onPress={() => openUserTaskFeedItem(task)} />
      </TrackReport>
    </View>
  );
}

const styles = StyleSheet.create({
  /** Cancels part of the last row's padding, because the card has its own. */
  rows: { marginBottom: -8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 12 },
  hairline: {
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: USER_CENTER_COLORS.border,
  },
  texts: { flex: 1, gap: 4 },
  title: { fontSize: 15, lineHeight: 22, color: USER_CENTER_COLORS.text },
  reward: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 4 },
  amount: {
    fontSize: 13,
    lineHeight: 18,
    fontWeight: '600',
    color: USER_CENTER_COLORS.primary,
  },
  hint: { fontSize: 13, lineHeight: 18, color: USER_CENTER_COLORS.textSecondary },
});
