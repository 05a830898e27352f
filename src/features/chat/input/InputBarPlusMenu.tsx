import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { Icon, type MaterialIconName } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { FLOATING_SHADOW } from './chatInputStyles';
import { InputBarRepliesPanel } from './InputBarRepliesPanel';

type InputBarPlusMenuProps = {
  dialogueChoices: readonly string[];
  onRegenerateDialogueChoices?: () => unknown;
  regenerateLoading: boolean;
  regenerateError: unknown;
  onSendQuickReply: (text: string) => unknown;
  onSendIdleHeartbeat?: () => unknown;
  /** Closes the whole menu, not only the replies panel. */
  onCollapse: () => void;
  onHeightChange: (height: number) => void;
};

/** The menu with the poke (拍一拍) and the suggested replies. */
export function InputBarPlusMenu({
  dialogueChoices,
  onRegenerateDialogueChoices,
  regenerateLoading,
  regenerateError,
  onSendQuickReply,
  onSendIdleHeartbeat,
  onCollapse,
  onHeightChange,
}: InputBarPlusMenuProps) {
  const hasChoices = dialogueChoices.length > 0;
  const [isPanelOpen, setPanelOpen] = useState(hasChoices);
  const guard = usePressGuard();

  const runAndClose = (action: () => unknown) =>
    guard(() => {
      action();
      onCollapse();
    });
  const toggleReplies = () => {
    if (!isPanelOpen && !hasChoices) onRegenerateDialogueChoices?.();
    setPanelOpen(!isPanelOpen);
  };

  return (
    <View
      onLayout={({ nativeEvent }) => onHeightChange(nativeEvent.layout.height)}
      style={styles.menu}
    >
      {isPanelOpen && (
        <InputBarRepliesPanel
          dialogueChoices={dialogueChoices}
          canRegenerate={onRegenerateDialogueChoices !== undefined}
          regenerateLoading={regenerateLoading}
          regenerateError={regenerateError}
          onPickReply={(text) => runAndClose(() => onSendQuickReply(text))}
          onRegenerate={() => void onRegenerateDialogueChoices?.()}
        />
      )}
      <View style={styles.entries}>
        {onSendIdleHeartbeat && (
          <TrackReport name="拍一拍" event={TrackEventType.Click}>
            <MenuEntry
              label="拍一拍"
              icon="gesture-double-tap"
              onPress={() => runAndClose(onSendIdleHeartbeat)}
            />
          </TrackReport>
        )}
        {(onRegenerateDialogueChoices || hasChoices || regenerateLoading) && (
          <TrackReport name="生成回复入口" event={TrackEventType.Click}>
            <MenuEntry
              label={hasChoices ? undefined : '生成回复'}
              icon="message-text-outline"
              expanded={isPanelOpen}
              onPress={toggleReplies}
            />
          </TrackReport>
        )}
      </View>
    </View>
  );
}

type MenuEntryProps = {
  label?: string;
  icon: MaterialIconName;
  expanded?: boolean;
  onPress: () => void;
};

function MenuEntry({ label, icon, expanded, onPress }: MenuEntryProps) {
  return (
    <PressableExt
      accessibilityLabel={label ?? 'replies'}
      accessibilityState={{ expanded }}
      dismissKeyboard={false}
      onPress={onPress}
      style={[styles.entry, expanded && styles.openEntry]}
    >
      {expanded && <Icon name="chevron-left" size={16} color={colors.primary} />}
      <Icon name={icon} size={20} color={colors.primary} />
      {label && <Text style={styles.label}>{label}</Text>}
    </PressableExt>
  );
}

const { colors } = CURRENT_THEME;

const styles = StyleSheet.create({
  menu: {
    flexShrink: 1,
    minHeight: 96, // height of the two entries
    maxHeight: '50%', // leaves space for the newest message, even while the keyboard is open
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: 8,
    pointerEvents: 'box-none',
  },
  entries: { alignItems: 'flex-end', gap: 8, pointerEvents: 'box-none' },
  entry: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minWidth: 44,
    height: 44,
    paddingHorizontal: 12,
    borderRadius: 22,
    backgroundColor: colors.surface,
    boxShadow: FLOATING_SHADOW,
  },
  openEntry: { backgroundColor: colors.primaryContainer },
  label: { fontSize: 15, color: colors.textPrimaryOnLight },
});
