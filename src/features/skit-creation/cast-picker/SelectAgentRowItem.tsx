import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { SKIT_AVATAR_SHAPE } from '@/features/conversation/story-skin/layout';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { UserAvatar } from '@/ui/media/UserAvatar';
import { useTheme } from '@/ui/theme/useTheme';
import { AgentListRowActions } from './AgentListRowActions';
import type { AgentRowAction, SelectAgentRow } from './selectAgentRows';

type SelectAgentRowItemProps = {
  row: SelectAgentRow;
  selected: boolean;
  actionsDisabled: boolean;
  onSelect: (userId: string) => void;
  onAction: (action: AgentRowAction, row: SelectAgentRow) => void;
};

/** A row of the cast picker. Its callbacks must be stable, because it is memoized. */
export const SelectAgentRowItem = memo(function SelectAgentRowItem({
  row,
  selected,
  actionsDisabled,
  onSelect,
  onAction,
}: SelectAgentRowItemProps) {
  const { colors } = useTheme();
  const { user_id, name, avatar_uri, subtitle, actions, alreadyBound } = row;
  return (
    <View style={[styles.row, alreadyBound && styles.bound]}>
      <TrackReport name="选择参演角色" event={TrackEventType.Click}>
        <PressableExt
          accessibilityRole="checkbox"
          accessibilityLabel={name}
          accessibilityState={{ checked: selected }}
          disabled={alreadyBound}
          onPress={() => onSelect(user_id)}
          style={styles.choice}
        >
          <Icon
            name={selected ? 'check-circle' : 'checkbox-blank-circle-outline'}
            size={24}
            color={selected ? colors.primary : colors.textTertiaryOnLight}
          />
          <UserAvatar size={48} shape={SKIT_AVATAR_SHAPE} nickname={name} avatarUrl={avatar_uri} />
          <View style={styles.texts}>
            <Text numberOfLines={1} style={[styles.name, { color: colors.onSurface }]}>
              {name}
            </Text>
            <Text
              numberOfLines={1}
              style={[styles.subtitle, { color: colors.textTertiaryOnLight }]}
            >
              {subtitle}
            </Text>
          </View>
        </PressableExt>
      </TrackReport>
      <AgentListRowActions
        actions={actions}
        disabled={actionsDisabled}
        onAction={(action) => onAction(action, row)}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingRight: 4 },
  bound: { opacity: 0.55 },
  choice: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingLeft: 16,
    paddingVertical: 12,
  },
  texts: { flex: 1, gap: 4 },
  name: { fontSize: 17, lineHeight: 22 },
  subtitle: { fontSize: 13, lineHeight: 18 },
});
