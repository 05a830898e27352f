import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { ActivityIndicatorExt } from '@/ui/controls/ActivityIndicatorExt';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { DoubleTapShield } from '@/ui/overlays/DoubleTapShield';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { FLOATING_SHADOW } from './chatInputStyles';

type InputBarRepliesPanelProps = {
  dialogueChoices: readonly string[];
  canRegenerate: boolean;
  regenerateLoading: boolean;
  regenerateError: unknown;
  onPickReply: (text: string) => void;
  onRegenerate: () => void;
};

export function InputBarRepliesPanel({
  dialogueChoices,
  canRegenerate,
  regenerateLoading,
  regenerateError,
  onPickReply,
  onRegenerate,
}: InputBarRepliesPanelProps) {
  if (dialogueChoices.length === 0) {
    if (regenerateLoading) {
      return (
        <View style={[styles.panel, styles.note]}>
          <ActivityIndicatorExt size="small" />
          <Text style={styles.noteText}>正在生成…</Text>
        </View>
      );
    }
    if (!regenerateError) return null;
    return (
      <View style={[styles.panel, styles.note]}>
        <Text style={styles.noteText}>生成失败，请重试</Text>
        {canRegenerate && (
          <TrackReport name="重试生成快捷回复" event={TrackEventType.Click}>
            <PressableExt dismissKeyboard={false} hitSlop={16} onPress={onRegenerate}>
              <Text style={styles.actionText}>重试</Text>
            </PressableExt>
          </TrackReport>
        )}
      </View>
    );
  }

  const actionLabel = regenerateLoading ? '生成中…' : '换一组回复';
  return (
    <View style={styles.panel}>
      <ScrollViewExt
        keyboardDismissMode="none"
        keyboardShouldPersistTaps="always"
        style={styles.scroll}
        contentContainerStyle={styles.choices}
      >
        {[...new Set(dialogueChoices)].map((choice, index) => (
          <TrackReport
            key={choice}
            name="选择快捷回复"
            event={TrackEventType.Click}
            extra={{ entity_type: 'quick_reply', entity_id: String(index) }}
          >
            <PressableExt
              dismissKeyboard={false}
              onPress={() => onPickReply(choice)}
              style={({ pressed }) => [styles.choice, pressed && styles.pressedChoice]}
            >
              <Text style={styles.choiceText}>{choice}</Text>
            </PressableExt>
          </TrackReport>
        ))}
      </ScrollViewExt>
      {canRegenerate && (
        <TrackReport name="换一组快捷回复" event={TrackEventType.Click}>
          <PressableExt
            accessibilityLabel={actionLabel}
            dismissKeyboard={false}
            disabled={regenerateLoading}
            onPress={onRegenerate}
            style={styles.action}
          >
            {regenerateLoading ? (
              <ActivityIndicatorExt size={14} color={colors.primary} />
            ) : (
              <Icon name="swap-horizontal" size={16} color={colors.primary} />
            )}
            <Text style={styles.actionText}>{actionLabel}</Text>
          </PressableExt>
        </TrackReport>
      )}
      {/* Keeps a double tap from sending a reply that has just appeared. */}
      <DoubleTapShield key={dialogueChoices.join()} />
    </View>
  );
}

const { colors } = CURRENT_THEME;

const styles = StyleSheet.create({
  panel: {
    minWidth: 160,
    maxWidth: 220,
    maxHeight: '100%',
    borderRadius: 16,
    backgroundColor: colors.surface,
    boxShadow: FLOATING_SHADOW,
  },
  note: { alignItems: 'center', gap: 8, padding: 16 },
  noteText: { fontSize: 13, lineHeight: 18, color: colors.textSecondaryOnLight },
  scroll: { flexGrow: 0, flexShrink: 1, maxHeight: 220 },
  choices: { gap: 8, padding: 12 },
  choice: {
    paddingHorizontal: 12,
    paddingVertical: 12,
    borderRadius: 12,
    backgroundColor: colors.primaryContainer,
  },
  pressedChoice: { backgroundColor: colors.chatBubbleSelf },
  choiceText: { fontSize: 15, lineHeight: 20, color: colors.textPrimaryOnLight },
  action: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    height: 44,
    marginTop: -8,
  },
  actionText: { fontSize: 13, lineHeight: 18, color: colors.primary },
});
