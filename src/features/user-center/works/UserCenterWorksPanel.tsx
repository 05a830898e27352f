import { useState } from 'react';
import { View } from 'react-native';
import {
  USER_CENTER_WORKS_MODE_FILTER_DEFAULT,
  type UserCenterWorksModeFilter,
  UserCenterWorksSubTab,
} from '@/shared/works/filters';
import { OwnWorks } from './OwnWorks';
import { UserCenterWorksSubTabs } from './UserCenterWorksSubTabs';
import type { EmbeddedListProps } from './useEmbeddedList';
import { useMyCreationCounts } from './useMyCreationCounts';

/** The signed-in user's own works. */
export function UserCenterWorksPanel(props: EmbeddedListProps) {
  const [subTab, setSubTab] = useState<UserCenterWorksSubTab>(UserCenterWorksSubTab.Draft);
  const [modeFilter, setModeFilter] = useState<UserCenterWorksModeFilter>(
    USER_CENTER_WORKS_MODE_FILTER_DEFAULT,
  );
  const counts = useMyCreationCounts(modeFilter);
  return (
    <View>
      <UserCenterWorksSubTabs
        value={subTab}
        onChange={setSubTab}
        modeFilter={modeFilter}
        onModeFilterChange={setModeFilter}
        counts={counts.data}
      />
      <OwnWorks
        {...props}
        key={`${subTab} ${modeFilter}`}
        subTab={subTab}
        modeFilter={modeFilter}
        onRenew={counts.refetch}
      />
    </View>
  );
}
