import { router } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { displayTimestamp } from '@/shared/dates';
import type { DivinationId, DivinationRecord } from '@/shared/divination/records';
import { SwipeableListItem } from '@/ui/list/SwipeableListItem';
import { QuestionCategoryIcon } from '../ask/QuestionCategoryIcon';
import { getInterpretProgressDisplay } from './interpretProgress';

type DivinationItemProps = {
  divination: DivinationRecord;
  onDelete: (divinationId: DivinationId) => void;
  isDeleting: boolean;
};

export function DivinationItem({ divination, onDelete, isDeleting }: DivinationItemProps) {
  const { divination_id, question, question_category, created_at, interpret_progress } = divination;
  const progress = getInterpretProgressDisplay(interpret_progress);
  return (
    <TrackReport
      name="占卜记录项"
      event={[TrackEventType.Expose, TrackEventType.Click]}
      exposeKey={String(divination_id)}
      extra={{ divination_id }}
    >
      <SwipeableListItem
        leftIcon={
          <View style={styles.icon}>
            <QuestionCategoryIcon questionCategory={question_category} />
          </View>
        }
        statusText={progress?.text}
        statusTextStyle={{ color: progress?.color }}
        title={question}
        subtitle={displayTimestamp(created_at)}
        showArrow
        onPress={() =>
          router.navigate({ pathname: '/interpretation', params: { divinationId: divination_id } })
        }
        rightActions={[
          {
            id: 'delete',
            label: '删除',
            icon: 'delete',
            backgroundColor: '#FF4D4F',
            disabled: isDeleting,
            onPress: () => onDelete(divination_id),
            confirmDialog: {
              title: '删除占卜记录',
              content: '确定删除这条占卜记录吗？此操作无法撤销。',
              confirmText: '删除',
              cancelText: '取消',
            },
          },
        ]}
      />
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  icon: {
    width: 40,
    height: 40,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#F0F0F0',
  },
});
