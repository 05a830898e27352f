import { useIsFocused, useNavigation } from 'expo-router';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useEnergyBalances } from '@/platform/energy/useEnergyStore';
import { showFailure } from '@/platform/server/showFailure';
import { FN_NOOP } from '@/shared/util/timing';
import { PageLoading } from '@/ui/chrome/PageLoading';
import { KeyboardAwareScrollViewExt } from '@/ui/controls/KeyboardAwareScrollViewExt';
import { TAB_ROW_HEIGHT, TabRow } from '@/ui/controls/TabRow';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { CommonRefreshControl } from '@/ui/list/CommonRefreshControl';
import { CheckInCard } from '../check-in/CheckInCard';
import { CheckInDialog } from '../check-in/CheckInDialog';
import { useCheckIn } from '../check-in/useCheckIn';
import { USER_CENTER_COLORS } from '../userCenterColors';
import { UserCenterLikesPanel } from '../works/UserCenterLikesPanel';
import { UserCenterWorksPanel } from '../works/UserCenterWorksPanel';
import { EarningsCard } from './EarningsCard';
import { EnergyCard } from './EnergyCard';
import { formatEarningsFigure, formatEnergyFigure } from './figures';
import { InvitationCard } from './InvitationCard';
import { ProfileCard } from './ProfileCard';
import { QuickActions } from './QuickActions';
import { StatsRow } from './StatsRow';
import { TaskCard } from './TaskCard';
import { usePanelPaging } from './usePanelPaging';
import { USER_CENTER_TAB_ITEMS, UserCenterTab } from './userCenterItems';
import { useUserCenterData } from './useUserCenterData';

/** The tab "我": the signed-in user's profile, balances and works. */
export function UserCenterScreen({ searchParams }: { searchParams: { tab?: string } }) {
  const { user, isLoadingUser, stats, tasks, refresh } = useUserCenterData();
  const balances = useEnergyBalances();
  const checkIn = useCheckIn();
  const [tab, setTab] = useState<UserCenterTab>(UserCenterTab.Energy);
  const [pageHeight, setPageHeight] = useState(0);
  const paging = usePanelPaging({ hasList: tab !== UserCenterTab.Energy });
  const dialog = useCheckInDialog(checkIn);

  const wantsWorks = searchParams.tab === UserCenterTab.Works;
  useEffect(() => {
    if (wantsWorks) setTab(UserCenterTab.Works);
  }, [wantsWorks]);

  // Once shown, the page stays mounted, because the loading screen would reset its scroll position.
  const hasBeenShown = useRef(false);
  if (isLoadingUser && !user && !hasBeenShown.current) {
    return (
      <View style={styles.page}>
        <PageLoading loading loadingTip="加载中…" showBackButton={false} />
      </View>
    );
  }
  hasBeenShown.current = true;
  const { status, loading, checkingIn } = checkIn;
  return (
    <View style={styles.page}>
      <KeyboardAwareScrollViewExt
        onLayout={({ nativeEvent }) => setPageHeight(nativeEvent.layout.height)}
        keyboardDismissMode="on-drag"
        showsVerticalScrollIndicator={false}
        onScroll={paging.onScroll}
        refreshControl={
          <CommonRefreshControl
            onRefresh={() =>
              Promise.allSettled([refresh(), checkIn.refreshStatus(), paging.refreshPanel()])
            }
          />
        }
        contentContainerStyle={styles.content}
      >
        <View style={styles.head}>
          <ProfileCard user={user} />
          <StatsRow stats={stats} />
          <QuickActions />
          <TabRow tabs={USER_CENTER_TAB_ITEMS} selected={tab} onSelect={setTab} />
        </View>
        <View style={[styles.cards, tab !== UserCenterTab.Energy && styles.hidden]}>
          <EnergyCard figure={formatEnergyFigure(balances.energy_total, user)} />
          <EarningsCard figure={formatEarningsFigure(balances, user)} />
          <CheckInCard
            status={status}
            loading={loading}
            checkingIn={checkingIn}
            onPress={dialog.checkInAndOpen}
            onReload={() => checkIn.refreshStatus().catch(FN_NOOP)}
          />
          <TaskCard items={tasks} />
          <InvitationCard />
        </View>
        {tab !== UserCenterTab.Energy && (
          // Fills the area below the tabs, so that an empty list doesn't make the page jump.
          <View style={{ minHeight: pageHeight - TAB_ROW_HEIGHT }}>
            {tab === UserCenterTab.Works && <UserCenterWorksPanel {...paging.panelProps} />}
            {tab === UserCenterTab.Likes && <UserCenterLikesPanel {...paging.panelProps} />}
          </View>
        )}
      </KeyboardAwareScrollViewExt>
      {status && (
        <CheckInDialog
          visible={dialog.visible}
          onDismiss={dialog.close}
          status={status}
          checkingIn={checkingIn}
          onCheckIn={checkIn.handleCheckIn}
        />
      )}
    </View>
  );
}

function useCheckInDialog({ status, handleCheckIn }: ReturnType<typeof useCheckIn>) {
  const navigation = useNavigation();
  const isFocused = useIsFocused();
  const guard = usePressGuard();
  const [visible, setVisible] = useState(false);
  // Closes the check-in dialog when the page loses focus, because the dialog covers the whole app.
  // Also closes it if no status has loaded, so that it doesn't open on its own later.
  if (visible && !(isFocused && status)) setVisible(false);

  const checkInAndOpen = () =>
    guard(async () => {
      if (!status?.checked_in_today) {
        try {
          await handleCheckIn();
        } catch (error) {
          showFailure(error, () => '签到失败，请稍后重试');
          return;
        }
      }
      if (navigation.isFocused()) setVisible(true);
    });
  return { visible, close: () => setVisible(false), checkInAndOpen };
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: USER_CENTER_COLORS.bg },
  content: { flexGrow: 1 },
  head: { gap: 16, paddingTop: 16, backgroundColor: USER_CENTER_COLORS.surface },
  cards: { gap: 8, paddingHorizontal: 16, paddingVertical: 12 },
  hidden: { display: 'none' },
});
