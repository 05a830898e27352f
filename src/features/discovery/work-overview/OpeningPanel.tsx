import { StyleSheet, View } from 'react-native';
import { SKIT_PAGE_GUTTER } from '@/features/conversation/story-skin/layout';
import { SkitMessageItems } from '@/features/conversation/story-skin/SkitMessageItems';
import type { WorkOverview } from '@/shared/works/records';
import { EmptyState } from '@/ui/display/EmptyState';
import { collectSpeakerAvatars } from './workRules';

export function OpeningPanel({ work }: { work: WorkOverview }) {
  const contents = work.prologue?.contents ?? [];
  if (contents.length === 0) return <EmptyState icon="message-text-outline" text="暂无开场白" />;
  return (
    <View style={styles.panel}>
      <SkitMessageItems
        contents={contents}
        speakerContext={{ avatarByNickname: collectSpeakerAvatars(work) }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { paddingHorizontal: SKIT_PAGE_GUTTER, paddingVertical: 20 },
});
