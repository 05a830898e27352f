import { memo } from 'react';
import { displayTimestamp } from '@/shared/dates';
import type { MeditationRecord } from '@/shared/energy/meditation';
import { Icon } from '@/ui/controls/Icon';
import { SwipeableListItem } from '@/ui/list/SwipeableListItem';
import { formatDuration } from './formatDuration';

export const MeditationItem = memo(function MeditationItem({
  meditation: { duration_seconds, energy_gained, created_at },
}: {
  meditation: MeditationRecord;
}) {
  const duration = formatDuration(duration_seconds).replace(/^0/, '');
  return (
    <SwipeableListItem
      leftIcon={<Icon name="auto-fix" size={24} color="#64748b" />}
      title={`Meditation • +${energy_gained ?? 0} energy`}
      subtitle={`${displayTimestamp(created_at)} • ${duration}`}
    />
  );
});
