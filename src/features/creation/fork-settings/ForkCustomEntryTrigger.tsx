import { StyleSheet, View } from 'react-native';
import type { AgentMode } from '@/shared/chat/sessions';
import { ProfileActionButton } from '@/ui/display/ProfileActionButton';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { FORK_CUSTOM_ENTRY_LABEL, useOpenForkCustomSettings } from './useOpenForkCustomSettings';

type ForkCustomEntryTriggerProps = {
  forkUserId: string;
  agent_mode?: AgentMode;
  visible?: boolean;
};

export function ForkCustomEntryTrigger({
  forkUserId,
  agent_mode,
  visible = true,
}: ForkCustomEntryTriggerProps) {
  const { open, opening } = useOpenForkCustomSettings({ forkUserId, agent_mode });
  if (!visible) return null;
  return (
    <>
      <View style={styles.divider} />
      <ProfileActionButton
        label={FORK_CUSTOM_ENTRY_LABEL}
        targetUserId={forkUserId}
        icon="auto-fix"
        loading={opening}
        onPress={open}
      />
    </>
  );
}

const styles = StyleSheet.create({
  divider: {
    height: StyleSheet.hairlineWidth,
    marginHorizontal: 16,
    backgroundColor: CURRENT_THEME.colors.divider,
  },
});
