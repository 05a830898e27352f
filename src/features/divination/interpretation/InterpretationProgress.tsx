import { StyleSheet, Text, View } from 'react-native';
import { Button } from 'react-native-paper';
import type { DivinationId } from '@/shared/divination/records';
import { LateSpinner } from '@/ui/controls/LateSpinner';
import { useTheme } from '@/ui/theme/useTheme';
import { type InterpretRun, retryInterpretation } from './interpretationRuns';
import { TaskList } from './TaskList';

type InterpretationProgressProps = {
  divinationId: DivinationId;
  /**
   * Undefined, for example, if the server reports the interpretation as finished but its texts are
   * empty.
   */
  run?: InterpretRun;
  onReload: () => void;
};

/** Shows the progress of an interpretation, or why there is none. */
export function InterpretationProgress({
  divinationId,
  run,
  onReload,
}: InterpretationProgressProps) {
  const { colors } = useTheme();
  const retry = () => void retryInterpretation(divinationId);
  if (run?.planError) {
    return <NoResult text={run.planError} color={colors.error} onRetry={onReload} />;
  }
  const { isRunning = false, steps } = run ?? {};
  const hasFailed = steps?.some(({ state }) => state === 'rejected');
  return (
    <View style={styles.area}>
      {isRunning && (
        <Text style={[styles.hint, { color: colors.textTertiaryOnLight }]}>解读中请勿离开应用</Text>
      )}
      {steps && <TaskList steps={steps} onRetry={retry} />}
      {isRunning && !steps && <LateSpinner size="small" />}
      {!isRunning && !hasFailed && (
        <NoResult text="暂无解读结果" color={colors.textTertiaryOnLight} onRetry={retry} />
      )}
    </View>
  );
}

const RELOAD_TEXT = '重新加载';

type NoResultProps = { text: string; color: string; onRetry: () => void };

function NoResult({ text, color, onRetry }: NoResultProps) {
  return (
    <View style={styles.area}>
      <Text style={[styles.text, { color }]}>{text}</Text>
      <Button mode="contained" contentStyle={styles.button} onPress={onRetry}>
        {RELOAD_TEXT}
      </Button>
    </View>
  );
}

const styles = StyleSheet.create({
  area: { alignItems: 'center', gap: 16, paddingVertical: 12 },
  hint: { fontSize: 15, lineHeight: 22, fontStyle: 'italic' },
  text: { paddingHorizontal: 16, fontSize: 15, lineHeight: 22, textAlign: 'center' },
  button: { height: 44, paddingHorizontal: 12 },
});
