import { StyleSheet, View } from 'react-native';
import { CreationAutoGenerateEntry } from '@/features/creation-kit/stores/CreationAutoGenerateEntry';
import type { AgentMode } from '@/shared/chat/sessions';
import { useTheme } from '@/ui/theme/useTheme';
import { CreationAutoGenerateButton } from './CreationAutoGenerateButton';

const BORDER = 'rgba(255, 45, 120, 0.48)';

type CreationAutoGenerateActionsProps = { mode: AgentMode; disabled?: boolean };

/** The two buttons that open the page where the AI writes a whole draft. */
export function CreationAutoGenerateActions({
  mode,
  disabled = false,
}: CreationAutoGenerateActionsProps) {
  const { colors } = useTheme();
  return (
    <View style={[styles.pill, { backgroundColor: colors.chatBubbleSelf }]}>
      <CreationAutoGenerateButton
        mode={mode}
        entry={CreationAutoGenerateEntry.Generate}
        disabled={disabled}
      />
      <View style={styles.divider} />
      <CreationAutoGenerateButton
        mode={mode}
        entry={CreationAutoGenerateEntry.Import}
        disabled={disabled}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    borderWidth: 1,
    borderColor: BORDER,
    borderRadius: 23,
    overflow: 'hidden',
  },
  divider: { width: 1, height: 20, backgroundColor: BORDER },
});
