import { StyleSheet, Text, View } from 'react-native';
import { MarkdownContent } from '@/features/media/markdown/MarkdownContent';
import type { InterpretResult } from '@/shared/divination/records';
import { isTrimmedEmpty } from '@/shared/util/text';
import { useTheme } from '@/ui/theme/useTheme';
import { InterpretationCard } from './InterpretationCard';

const SECTIONS = [
  { title: '卦象解读', field: 'interpretation' },
  { title: '占卜结论', field: 'conclusion' },
  { title: '行动建议', field: 'advice' },
] as const;

export function InterpretationResult({ result }: { result: InterpretResult }) {
  const { colors } = useTheme();
  return SECTIONS.map(({ title, field }) => (
    <InterpretationCard key={field} title={title}>
      {isTrimmedEmpty(result[field]) ? (
        <Text style={[styles.empty, { color: colors.textTertiaryOnLight }]}>暂无解读结果</Text>
      ) : (
        <View style={styles.text}>
          <MarkdownContent content={result[field]} />
        </View>
      )}
    </InterpretationCard>
  ));
}

const styles = StyleSheet.create({
  text: { marginBottom: -12 }, // offsets the last paragraph's own margin
  empty: { fontSize: 15, lineHeight: 22, textAlign: 'center' },
});
