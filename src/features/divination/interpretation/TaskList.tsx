import { StyleSheet, Text, View } from 'react-native';
import { Button } from 'react-native-paper';
import { sharedConfig } from '@/shared/config/settings';
import type { TaskDescription } from '@/shared/divination/records';
import { ActivityIndicatorExt } from '@/ui/controls/ActivityIndicatorExt';
import { Icon } from '@/ui/controls/Icon';
import { useTheme } from '@/ui/theme/useTheme';
import { TextBold } from '../steps/TextBold';
import type { InterpretStep } from './interpretationRuns';

const MARKS = {
  idle: 'circle-outline',
  resolved: 'checkbox-marked-circle-auto-outline',
  rejected: 'alert-remove-outline',
} as const;

const RETRY_TEXT = 'Retry Interpreting';

type TaskListProps = { steps: readonly InterpretStep[]; onRetry: () => void };

/** Lists the steps of an interpretation with their progress. */
export function TaskList({ steps, onRetry }: TaskListProps) {
  return (
    <View style={styles.list}>
      {steps.map((step, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the order of the steps is fixed
        <TaskRow key={index} step={step} onRetry={onRetry} />
      ))}
    </View>
  );
}

function TaskRow({ step, onRetry }: { step: InterpretStep; onRetry: () => void }) {
  const { colors } = useTheme();
  const { state, description, error } = step;
  const hasFailed = state === 'rejected';
  const color = hasFailed ? colors.error : colors.onSurface;
  return (
    <View>
      <View style={styles.row}>
        <View style={styles.mark}>
          {state === 'pending' ? (
            <ActivityIndicatorExt size="small" />
          ) : (
            <Icon name={MARKS[state]} size={20} color={hasFailed ? color : colors.primary} />
          )}
        </View>
        <Text numberOfLines={hasFailed ? undefined : 2} style={[styles.text, { color }]}>
          {hasFailed
            ? `Error: ${error}. Please retry or contact "${sharedConfig.supportEmail}".`
            : renderDescription(description)}
        </Text>
      </View>
      {hasFailed && (
        <Button
          mode="contained-tonal"
          style={styles.retry}
          contentStyle={styles.retryContent}
          onPress={onRetry}
        >
          {RETRY_TEXT}
        </Button>
      )}
    </View>
  );
}

function renderDescription(description: TaskDescription | null | undefined) {
  if (!Array.isArray(description)) return description;
  return description.map((segment, index) => {
    if (typeof segment === 'string') return segment;
    if (segment.tag !== 'TextBold') return null;
    // biome-ignore lint/suspicious/noArrayIndexKey: the order of the parts is fixed
    return <TextBold key={index} {...segment.props} />;
  });
}

const styles = StyleSheet.create({
  // The padding aligns the steps with the text of the cards above. Stretching keeps the width the
  // same when an error message appears.
  list: { alignSelf: 'stretch', gap: 12, paddingHorizontal: 28 },
  row: { flexDirection: 'row', gap: 10 },
  mark: { width: 24, height: 22, alignItems: 'center', justifyContent: 'center' },
  text: { flex: 1, fontSize: 14, lineHeight: 22 },
  retry: { alignSelf: 'flex-start', marginTop: 12, marginLeft: 34 },
  retryContent: { height: 44 },
});
