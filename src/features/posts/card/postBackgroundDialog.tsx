import { StyleSheet, Text, View } from 'react-native';
import type { PostLifeEvent } from '@/shared/social/post';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { useTheme } from '@/ui/theme/useTheme';

export function hasPostLifeEventBackground(lifeEvent: PostLifeEvent | null | undefined): boolean {
  return lifeEvent !== null && lifeEvent !== undefined;
}

/** Shows what happened in the character's life at the time of the post. */
export function showPostBackgroundDialog(lifeEvent: PostLifeEvent | null): void {
  dialog.show({
    title: '背景故事',
    confirmText: '知道了',
    showCancel: false,
    content: lifeEvent?.narrative?.trim() ? (
      <PostBackgroundDialogContent lifeEvent={lifeEvent} />
    ) : (
      <Text style={styles.nothing}>暂无背景故事</Text>
    ),
  });
}

export function PostBackgroundDialogContent({ lifeEvent }: { lifeEvent: PostLifeEvent }) {
  const { colors } = useTheme();
  const emoji = lifeEvent.mood_emoji?.trim();
  const label = [styles.label, { color: colors.textSecondaryOnLight }];
  const text = { color: colors.textPrimaryOnLight };
  return (
    <View style={styles.content}>
      <View style={[styles.mood, { backgroundColor: colors.surfaceMuted }]}>
        {emoji ? (
          <View style={[styles.emojiFrame, { backgroundColor: colors.surface }]}>
            <Text style={styles.emoji}>{emoji}</Text>
          </View>
        ) : null}
        <View style={styles.moodTexts}>
          <Text style={label}>当时心情</Text>
          <Text style={[styles.moodText, text]}>{lifeEvent.mood}</Text>
        </View>
      </View>
      <View style={[styles.story, { borderLeftColor: colors.primary }]}>
        <Text style={label}>故事经过</Text>
        <Text style={[styles.narrative, text]}>{lifeEvent.narrative.trim()}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  nothing: { fontSize: 15, lineHeight: 22, textAlign: 'center', color: '#666666' },
  content: { gap: 16 },
  mood: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12, borderRadius: 12 },
  emojiFrame: {
    width: 44,
    height: 44,
    borderRadius: 22,
    alignItems: 'center',
    justifyContent: 'center',
  },
  emoji: { fontSize: 24, lineHeight: 32 },
  moodTexts: { flex: 1, gap: 2 },
  label: { fontSize: 12, lineHeight: 18 },
  moodText: { fontSize: 15, lineHeight: 22, fontWeight: '600' },
  story: { gap: 4, paddingLeft: 12, borderLeftWidth: 3 },
  narrative: { fontSize: 15, lineHeight: 23 },
});
