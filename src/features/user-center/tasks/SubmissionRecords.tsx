import { StyleSheet, Text } from 'react-native';
import type { UserTaskSubmission } from '@/shared/energy/task-records';
import { PressableExt } from '@/ui/controls/PressableExt';
import { RowBoundary } from '@/ui/list/RowBoundary';
import { UserCenterCard } from '../UserCenterCard';
import { USER_CENTER_COLORS } from '../userCenterColors';
import { SubmissionRecord } from './SubmissionRecord';

type SubmissionRecordsProps = {
  submissions: readonly UserTaskSubmission[];
  isLoading: boolean;
  onRefresh: () => void;
};

export function SubmissionRecords({ submissions, isLoading, onRefresh }: SubmissionRecordsProps) {
  return (
    <UserCenterCard
      title={`我的提交记录 (${submissions.length})`}
      right={
        <PressableExt
          disabled={isLoading}
          onPress={onRefresh}
          style={({ pressed }) => [styles.refresh, (pressed || isLoading) && styles.faded]}
        >
          <Text style={styles.refreshLabel}>刷新</Text>
        </PressableExt>
      }
    >
      {submissions.length === 0 && <Text style={styles.empty}>暂无提交记录</Text>}
      {submissions.map((submission) => (
        <RowBoundary
          key={submission.submission_id}
          row={submission}
          render={() => <SubmissionRecord submission={submission} />}
        />
      ))}
    </UserCenterCard>
  );
}

const styles = StyleSheet.create({
  refresh: { minWidth: 44, minHeight: 44, alignItems: 'flex-end', justifyContent: 'center' },
  faded: { opacity: 0.6 },
  refreshLabel: { fontSize: 15, lineHeight: 22, color: USER_CENTER_COLORS.primary },
  empty: {
    paddingVertical: 16,
    fontSize: 15,
    lineHeight: 22,
    textAlign: 'center',
    color: USER_CENTER_COLORS.textSecondary,
  },
});
