import { useRef } from 'react';
import { StyleSheet, Text } from 'react-native';
import { openCharacterCreateEditor } from '@/features/creation-kit/stores/openCharacterCreateEditor';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import type { CharacterDraft } from '@/shared/creation/types';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useTheme } from '@/ui/theme/useTheme';
import { vs } from '@/ui/theme/visualScale';

type CharacterSaveAsNewHeaderButtonProps = {
  /** Called on a tap. Returns the draft, including text that is still only in the form. */
  getDraft: () => CharacterDraft;
  /** Resets the original to its saved text, because the changes move to the new character. */
  onMoved: () => void;
  disabled?: boolean;
};

/** Opens a new character that starts with the current draft. */
export function CharacterSaveAsNewHeaderButton({
  getDraft,
  onMoved,
  disabled = false,
}: CharacterSaveAsNewHeaderButtonProps) {
  const { colors } = useTheme();
  const hasMoved = useRef(false);
  const move = () => {
    // Ignores a second tap before the new character opens. By then, the draft no longer contains
    // the changes.
    if (hasMoved.current) return;
    hasMoved.current = true;
    const seedDraft = getDraft();
    onMoved();
    openCharacterCreateEditor({ seedDraft });
  };
  const color = disabled ? colors.textMuted : colors.onSurface;
  return (
    <TrackReport name="另存为新角色" event={TrackEventType.Click}>
      <PressableExt
        accessibilityLabel="另存为新角色"
        disabled={disabled}
        onPress={move}
        style={styles.button}
      >
        <Icon name="export-variant" size={vs(18)} color={color} />
        <Text style={[styles.label, { color }]}>另存为</Text>
      </PressableExt>
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  button: {
    minWidth: 44,
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingRight: 12,
  },
  label: { fontSize: 14, lineHeight: 20, fontWeight: '600' },
});
