import { useIsFocused } from 'expo-router';
import { useEffect, useRef } from 'react';
import { type ScrollViewInstance, StyleSheet, Text, View } from 'react-native';
import { AnnouncementMarkdownContent } from '@/features/media/markdown/AnnouncementMarkdownContent';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { isRefused } from '@/platform/server/ApiClientError';
import { TrackEventType } from '@/shared/analytics/events';
import { formatUserTaskRewardEnergyRange } from '@/shared/energy/tasks';
import { routerBackOrReplace } from '@/ui/chrome/routerBackOrReplace';
import { Icon } from '@/ui/controls/Icon';
import { KeyboardAwareScrollViewExt } from '@/ui/controls/KeyboardAwareScrollViewExt';
import { EmptyState } from '@/ui/display/EmptyState';
import { TapToReload } from '@/ui/display/TapToReload';
import { UserCenterCard } from '../UserCenterCard';
import { USER_CENTER_COLORS } from '../userCenterColors';
import { SubmissionRecords } from './SubmissionRecords';
import { TaskFooter } from './TaskFooter';
import { TaskForm } from './TaskForm';
import { TaskPageFrame } from './TaskPageFrame';
import { TaskPageLoading } from './TaskPageLoading';
import { formatUserTaskSubmitBlockedLabel } from './userTaskFeed';
import { useTaskSubmission } from './useTaskSubmission';
import { useUserTask } from './useUserTask';

/** A reward task with its description, the user's submissions and the form for a new submission. */
export function UserTaskPage({ taskId }: { taskId: string }) {
  const isFocused = useIsFocused();
  const scrollView = useRef<ScrollViewInstance>(null);
  const { task, error, isLoading, reload } = useUserTask(taskId);
  const submission = useTaskSubmission(taskId);
  const { isSubmitted, isSubmitting } = submission;

  useEffect(() => {
    if (isSubmitted) scrollView.current?.scrollTo({ y: 0, animated: false });
  }, [isSubmitted]);

  if (!task) {
    return (
      <TaskPageFrame>
        {isLoading ? (
          <TaskPageLoading />
        ) : isRefused(error) ? (
          <EmptyState text={error.message} />
        ) : (
          <TapToReload onReload={reload} />
        )}
      </TaskPageFrame>
    );
  }

  const reward = formatUserTaskRewardEnergyRange(task.reward_energy_min, task.reward_energy_max);
  return (
    <TrackReport name="任务提交页" event={TrackEventType.Expose}>
      <TaskPageFrame title={isSubmitted ? '提交成功' : undefined}>
        <KeyboardAwareScrollViewExt
          ref={scrollView}
          style={styles.scroll}
          contentContainerStyle={styles.content}
        >
          {isSubmitted ? (
            <SuccessCard reward={reward} />
          ) : (
            <UserCenterCard title={task.title}>
              <View style={styles.description}>
                <AnnouncementMarkdownContent content={task.content ?? ''} active={isFocused} />
              </View>
            </UserCenterCard>
          )}
          <SubmissionRecords
            submissions={task.my_submissions}
            isLoading={isLoading}
            onRefresh={reload}
          />
          {!isSubmitted && <TaskForm submission={submission} />}
        </KeyboardAwareScrollViewExt>
        {isSubmitted ? (
          <TaskFooter title="好的" onPress={() => routerBackOrReplace()} />
        ) : (
          <TaskFooter
            title={
              task.can_submit
                ? `提交审核，领取${reward}能量`
                : formatUserTaskSubmitBlockedLabel(task)
            }
            hint={isSubmitting ? '正在提交，请稍候…' : '审核通常在 24 小时内完成'}
            disabled={!task.can_submit}
            loading={isSubmitting}
            onPress={submission.submit}
          />
        )}
      </TaskPageFrame>
    </TrackReport>
  );
}

function SuccessCard({ reward }: { reward: string }) {
  return (
    <View style={styles.success}>
      <Icon name="check-circle" size={72} color={USER_CENTER_COLORS.primary} />
      <Text accessibilityRole="header" style={styles.successTitle}>
        提交成功！
      </Text>
      <Text style={styles.hint}>{`审核通过后将自动发放 ${reward} 能量到你的账户`}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  scroll: { flex: 1 },
  content: { gap: 8, paddingHorizontal: 16, paddingTop: 8, paddingBottom: 16 },
  description: { marginTop: 8 },
  hint: {
    fontSize: 15,
    lineHeight: 22,
    textAlign: 'center',
    color: USER_CENTER_COLORS.textBody,
  },
  success: {
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 16,
    paddingVertical: 32,
    borderRadius: 12,
    backgroundColor: USER_CENTER_COLORS.surface,
  },
  successTitle: {
    marginTop: 8,
    fontSize: 24,
    lineHeight: 32,
    fontWeight: '600',
    color: USER_CENTER_COLORS.textStrong,
  },
});
