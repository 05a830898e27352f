import { StyleSheet, Text, View } from 'react-native';
import { trimText } from '@/shared/util/text';
import type { WorkOverview } from '@/shared/works/records';
import { EmptyState } from '@/ui/display/EmptyState';
import { WORK_OVERVIEW_COLORS } from './colors';
import { resolveIntroduction } from './workRules';

export function IntroPanel({ work }: { work: WorkOverview }) {
  const introduction = resolveIntroduction(work);
  const sections = [
    { key: '作者寄语', text: work.creator_note },
    ...(work.profile_sections ?? []),
  ].filter(({ text }) => trimText(text));
  if (!introduction && sections.length === 0) {
    return <EmptyState icon="text-box-outline" text="暂无介绍" />;
  }
  return (
    <View style={styles.panel}>
      {introduction !== '' && <Text style={styles.text}>{introduction}</Text>}
      {sections.map(({ key, text }) => (
        <View key={key} style={styles.section}>
          <Text style={styles.title}>{key}</Text>
          <Text style={styles.text}>{text}</Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { gap: 20, padding: 16 },
  section: { gap: 8 },
  title: {
    fontSize: 17,
    lineHeight: 24,
    fontWeight: '600',
    color: WORK_OVERVIEW_COLORS.textPrimary,
  },
  text: { fontSize: 15, lineHeight: 24, color: WORK_OVERVIEW_COLORS.textSecondary },
});
