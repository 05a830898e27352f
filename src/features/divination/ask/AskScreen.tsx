import { useRef } from 'react';
import { type ScrollViewInstance, StyleSheet, Text, View } from 'react-native';
import { sleep } from '@/shared/util/timing';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { useTheme } from '@/ui/theme/useTheme';
import { AskInput, type AskInputHandle } from './AskInput';
import { QuestionExamples } from './QuestionExamples';
import { useStartDivination } from './useStartDivination';

/** The first page of a divination, where the user enters a question. */
export function AskScreen() {
  const { colors } = useTheme();
  const page = useRef<ScrollViewInstance>(null);
  const input = useRef<AskInputHandle>(null);
  const { isCreating, startDivination } = useStartDivination();

  const fillInExample = async (question: string) => {
    input.current?.setValue(question);
    await sleep();
    page.current?.scrollTo({ y: 0, animated: true });
    await sleep();
    input.current?.startBlink();
    input.current?.focus();
  };

  return (
    <ScrollViewExt
      ref={page}
      showsVerticalScrollIndicator={false}
      style={{ backgroundColor: colors.surfaceMuted }}
      contentContainerStyle={styles.content}
    >
      <View style={styles.head}>
        <Text accessibilityRole="image" accessibilityLabel="占卜" style={styles.ball}>
          🔮
        </Text>
        <Text style={[styles.tagline, { color: colors.onSurface }]}>通过《易经》占卜获得答案</Text>
      </View>
      <AskInput ref={input} isLoading={isCreating} onSubmit={startDivination} />
      <QuestionExamples onQuestionSelect={fillInExample} />
    </ScrollViewExt>
  );
}

const styles = StyleSheet.create({
  content: { paddingTop: 24, paddingBottom: 32, gap: 16 },
  head: { alignItems: 'center', gap: 8, marginBottom: 8 },
  ball: { fontSize: 56, lineHeight: 72 },
  tagline: { fontSize: 20, lineHeight: 28, fontWeight: '600', textAlign: 'center' },
});
