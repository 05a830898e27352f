import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import type { AgentMode } from '@/shared/chat/sessions';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { FORK_CUSTOM_ENTRY_LABEL, useOpenForkCustomSettings } from './useOpenForkCustomSettings';

type ForkCustomEntryTriggerProps = {
  forkUserId: string;
  agent_mode?: AgentMode;
  visible?: boolean;
};

const { divider, secondary } = CURRENT_THEME.colors;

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
      <TrackReport
        name={FORK_CUSTOM_ENTRY_LABEL}
        event={TrackEventType.Click}
        extra={{ target_user_id: forkUserId }}
      >
        <PressableExt
          accessibilityRole="button"
          accessibilityLabel={FORK_CUSTOM_ENTRY_LABEL}
          loading={opening}
          loadingColor={secondary}
          style={[styles.button, opening && styles.opening]}
          onPress={open}
        >
          <Icon name="auto-fix" size={20} color={secondary} />
          <Text style={styles.label}>{FORK_CUSTOM_ENTRY_LABEL}</Text>
        </PressableExt>
      </TrackReport>
    </>
  );
}

const styles = StyleSheet.create({
  divider: { height: StyleSheet.hairlineWidth, marginHorizontal: 16, backgroundColor: divider },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    height: 50,
  },
  opening: { opacity: 0.5 },
  label: { fontSize: 16, lineHeight: 22, fontWeight: '500', color: secondary },
});
