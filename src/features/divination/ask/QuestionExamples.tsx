import { useQuery } from '@tanstack/react-query';
import { router } from 'expo-router';
import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import type { HotQuestion } from '@/shared/divination/records';
import { Icon } from '@/ui/controls/Icon';
import { LateSpinner } from '@/ui/controls/LateSpinner';
import { PressableExt } from '@/ui/controls/PressableExt';
import { LoadFailure } from '@/ui/display/LoadFailure';
import { useTheme } from '@/ui/theme/useTheme';
import { apiDivinationsGetHotQuestions } from './api';
import { CountBadge } from './CountBadge';
import { QuestionCategoryIcon } from './QuestionCategoryIcon';

const EXPOSE_AND_CLICK = [TrackEventType.Expose, TrackEventType.Click];

type QuestionExamplesProps = { onQuestionSelect: (question: string) => void };

export function QuestionExamples({ onQuestionSelect }: QuestionExamplesProps) {
  const { colors } = useTheme();
  const {
    data: questions,
    isFetching,
    refetch,
  } = useQuery({
    queryKey: ['hot questions'],
    queryFn: apiDivinationsGetHotQuestions,
  });
  return (
    <TrackReport name="推荐问题" event={TrackEventType.Expose}>
      <View style={styles.section}>
        <View style={styles.head}>
          <Text style={[styles.title, { color: colors.onSurface }]}>示例问题</Text>
          <TrackReport name="查看占卜记录" event={EXPOSE_AND_CLICK}>
            <PressableExt
              accessibilityLabel="占卜记录"
              onPress={() => router.navigate('/divination-history')}
              style={styles.history}
            >
              <Text style={[styles.historyText, { color: colors.textSecondaryOnLight }]}>
                占卜记录
              </Text>
              <Icon name="chevron-right" size={20} color={colors.textTertiaryOnLight} />
            </PressableExt>
          </TrackReport>
        </View>
        {questions?.map((question) => (
          <Example key={question.question} {...question} onSelect={onQuestionSelect} />
        ))}
        {!questions &&
          (isFetching ? <LateSpinner style={styles.waiting} /> : <LoadFailure onRetry={refetch} />)}
      </View>
    </TrackReport>
  );
}

type ExampleProps = HotQuestion & { onSelect: (question: string) => void };

function Example({ question, question_category, count, onSelect }: ExampleProps) {
  const { colors } = useTheme();
  return (
    <TrackReport
      name="推荐问题项"
      event={EXPOSE_AND_CLICK}
      exposeKey={question}
      extra={{ question_category }}
    >
      <PressableExt
        onPress={() => onSelect(question)}
        style={[styles.item, { backgroundColor: colors.surface }]}
      >
        <View style={[styles.tile, { backgroundColor: colors.surfaceMuted }]}>
          <QuestionCategoryIcon questionCategory={question_category} />
        </View>
        <Text numberOfLines={2} style={[styles.question, { color: colors.onSurface }]}>
          {question}
        </Text>
        <CountBadge count={count} />
      </PressableExt>
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  section: { paddingHorizontal: 16, gap: 12 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { fontSize: 17, lineHeight: 24, fontWeight: '600' },
  history: { flexDirection: 'row', alignItems: 'center', minHeight: 44 },
  historyText: { fontSize: 15, lineHeight: 22 },
  waiting: { paddingVertical: 32 },
  item: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 64,
    padding: 12,
    borderRadius: 12,
  },
  tile: {
    width: 40,
    height: 40,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
  },
  question: { flex: 1, fontSize: 15, lineHeight: 22 },
});
