import { memo, useCallback } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { AgentMode } from '@/shared/chat/sessions';
import type { BlueprintListItem } from '@/shared/works/records';
import { DiscoveryCard, type DiscoveryCardProps } from './DiscoveryCard';
import { WorkEntityType } from './resolveCardBadges';

type DiscoveryListRowProps = Omit<DiscoveryCardProps, 'entityType' | 'onPress' | 'onLongPress'> & {
  /** Sets the width of a cell in a grid. */
  cellStyle?: StyleProp<ViewStyle>;
  onPressItem: (item: BlueprintListItem) => void;
  onLongPressItem?: (item: BlueprintListItem) => void;
};

/** A work in a list or grid. Memoized, so its callbacks and cell style must be stable. */
export const DiscoveryListRow = memo(function DiscoveryListRow({
  cellStyle,
  onPressItem,
  onLongPressItem,
  ...cardProps
}: DiscoveryListRowProps) {
  const { item, columnCount } = cardProps;
  const handlePress = useCallback(() => onPressItem(item), [item, onPressItem]);
  const handleLongPress = useCallback(() => onLongPressItem?.(item), [item, onLongPressItem]);
  const card = (
    <DiscoveryCard
      {...cardProps}
      entityType={item.agent_mode === AgentMode.Skit ? WorkEntityType.Skit : WorkEntityType.Agent}
      onPress={handlePress}
      onLongPress={onLongPressItem && handleLongPress}
    />
  );
  return columnCount > 1 && cellStyle ? <View style={cellStyle}>{card}</View> : card;
});
