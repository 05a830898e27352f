import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  USER_CENTER_WORKS_MODE_FILTER_DEFAULT,
  USER_CENTER_WORKS_SUB_TAB_ITEMS,
  type UserCenterWorksModeFilter,
  UserCenterWorksSubTab,
} from '@/shared/works/filters';
import type { MyCreationCounts } from '@/shared/works/records';
import { LateSpinner } from '@/ui/controls/LateSpinner';
import { OwnWorks } from './OwnWorks';
import { UserCenterWorksSubTabs } from './UserCenterWorksSubTabs';
import type { HostedListProps } from './useHostedList';
import { useMyCreationCounts } from './useMyCreationCounts';

/** The signed-in user's own works, of which the first list that holds any opens. */
export function UserCenterWorksPanel(props: HostedListProps) {
  const [subTab, setSubTab] = useState<UserCenterWorksSubTab | null>(null);
  const [modeFilter, setModeFilter] = useState<UserCenterWorksModeFilter>(
    USER_CENTER_WORKS_MODE_FILTER_DEFAULT,
  );
  const [countsRevision, setCountsRevision] = useState(0);
  const { counts, isCounting } = useMyCreationCounts(modeFilter, countsRevision);
  // Once open, a list stays, also when it is emptied.
  if (!subTab && !isCounting) setSubTab(findFilledSubTab(counts));
  return (
    <View>
      <UserCenterWorksSubTabs
        value={subTab}
        onChange={setSubTab}
        modeFilter={modeFilter}
        onModeFilterChange={setModeFilter}
        counts={counts}
      />
      {subTab ? (
        <OwnWorks
          {...props}
          key={`${subTab} ${modeFilter}`}
          subTab={subTab}
          modeFilter={modeFilter}
          onRenew={() => setCountsRevision((revision) => revision + 1)}
        />
      ) : (
        <LateSpinner style={styles.waiting} />
      )}
    </View>
  );
}

function findFilledSubTab(counts: MyCreationCounts | undefined): UserCenterWorksSubTab {
  const filled = USER_CENTER_WORKS_SUB_TAB_ITEMS.find(({ key }) => Number(counts?.[key]) > 0);
  return filled?.key ?? UserCenterWorksSubTab.Draft;
}

const styles = StyleSheet.create({ waiting: { paddingVertical: 32 } });
