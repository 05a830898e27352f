import { StyleSheet, View } from 'react-native';
import type { AgentMode } from '@/shared/chat/sessions';
import { useTheme } from '@/ui/theme/useTheme';
import {
  CREATION_AUTO_GENERATE_BTN_BORDER,
  CreationAutoGenerateButton,
} from './CreationAutoGenerateButton';
import { CreationAutoGenerateEntry } from './types';

type CreationAutoGenerateActionsProps = { mode: AgentMode; disabled?: boolean };

/** The two ways to a whole draft at once. Inside a form it stands within its flush provider. */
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
        grouped
        disabled={disabled}
      />
      <View style={styles.divider} />
      <CreationAutoGenerateButton
        mode={mode}
        entry={CreationAutoGenerateEntry.Import}
        grouped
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
    borderColor: CREATION_AUTO_GENERATE_BTN_BORDER,
    borderRadius: 23,
    overflow: 'hidden',
  },
  divider: { width: 1, height: 20, backgroundColor: CREATION_AUTO_GENERATE_BTN_BORDER },
});
