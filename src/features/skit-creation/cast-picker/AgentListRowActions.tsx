import { StyleSheet, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { Icon, type MaterialIconName } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useTheme } from '@/ui/theme/useTheme';
import type { AgentRowAction } from './selectAgentRows';

const BUTTONS: Record<AgentRowAction, { icon: MaterialIconName; label: string }> = {
  edit: { icon: 'pencil-outline', label: '编辑角色' },
  delete: { icon: 'trash-can-outline', label: '删除角色' },
  info: { icon: 'account-outline', label: '查看角色快照' },
  profile: { icon: 'book-open-page-variant-outline', label: '查看角色资料' },
};

type AgentListRowActionsProps = {
  actions: readonly AgentRowAction[];
  disabled: boolean;
  onAction: (action: AgentRowAction) => void;
};

export function AgentListRowActions({ actions, disabled, onAction }: AgentListRowActionsProps) {
  const { colors } = useTheme();
  return (
    <View style={styles.buttons}>
      {actions.map((action) => {
        const { icon, label } = BUTTONS[action];
        return (
          <TrackReport key={action} name={label} event={TrackEventType.Click}>
            <PressableExt
              accessibilityLabel={label}
              disabled={disabled}
              onPress={() => onAction(action)}
              style={styles.button}
            >
              <Icon
                name={icon}
                size={20}
                color={action === 'profile' ? colors.primary : colors.textSecondaryOnLight}
              />
            </PressableExt>
          </TrackReport>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row' },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
