import { StyleSheet, Text, View } from 'react-native';
import { SKIT_COLORS } from '@/features/conversation/story-skin/colors';
import type { SkitInputType } from '@/shared/chat/message-content';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { getSkitComposerModeConfig } from './composerModes';
import { useStoryChoices } from './useStoryChoices';

type SkitInspirationPanelProps = {
  sessionId: string;
  toUserId: string;
  composerMode: SkitInputType;
  /** The choices that the story suggests for this mode. */
  options: readonly string[];
  onSelectOption: (text: string, index: number) => void;
  sending?: boolean;
};

/** Suggested turns, which the player sends with one tap. */
export function SkitInspirationPanel({
  sessionId,
  toUserId,
  composerMode,
  options,
  onSelectOption,
  sending = false,
}: SkitInspirationPanelProps) {
  const { choices, isLoading, refresh } = useStoryChoices({
    sessionId,
    toUserId,
    composerMode,
    options,
  });
  const box = [styles.box, { borderColor: getSkitComposerModeConfig(composerMode).accentBorder }];
  const isDisabled = sending || isLoading;
  return (
    <View style={styles.panel}>
      <ScrollViewExt
        accessibilityRole="menu"
        keyboardShouldPersistTaps="always"
        style={styles.list}
        contentContainerStyle={styles.choices}
      >
        {choices.map((text, index) => (
          <PressableExt
            // biome-ignore lint/suspicious/noArrayIndexKey: two choices can have the same text
            key={index}
            accessibilityRole="menuitem"
            accessibilityLabel={text}
            dismissKeyboard={false}
            disabled={isDisabled}
            onPress={() => onSelectOption(text, index)}
            style={[box, isDisabled && styles.disabled]}
          >
            <Text style={styles.text}>{text}</Text>
          </PressableExt>
        ))}
        {choices.length === 0 && (
          <View style={box}>
            <Text style={[styles.text, styles.noChoices]}>暂无选项</Text>
          </View>
        )}
      </ScrollViewExt>
      <PressableExt
        accessibilityLabel="换一批选项"
        dismissKeyboard={false}
        disabled={sending}
        loading={isLoading}
        loadingColor={SKIT_COLORS.textPrimary}
        onPress={refresh}
        style={[styles.refresh, sending && styles.disabled]}
      >
        <Text style={styles.refreshText}>换一批选项</Text>
      </PressableExt>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { flexShrink: 1 },
  /** Room for four short choices. A taller list would hide the story above. */
  list: { flexGrow: 0, maxHeight: 200 },
  choices: { gap: 8 },
  box: {
    justifyContent: 'center',
    minHeight: 44,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderWidth: 1,
    borderRadius: 12,
    backgroundColor: SKIT_COLORS.inputBarBg,
  },
  disabled: { opacity: 0.5 },
  text: { fontSize: 14, lineHeight: 20, textAlign: 'center', color: SKIT_COLORS.textPrimary },
  noChoices: { color: SKIT_COLORS.textMuted },
  refresh: {
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
    paddingHorizontal: 16,
  },
  refreshText: { fontSize: 13, lineHeight: 20, color: SKIT_COLORS.textMuted },
});
