import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { usePostChanges } from '@/features/posts/postChanges';
import { useNotificationUnreadCount } from '@/features/sessions/unread/useNotificationUnreadCount';
import { useTrackReport } from '@/platform/analytics/useTrackReport';
import { isRefused } from '@/platform/server/ApiClientError';
import { AnalyticsEventName } from '@/shared/analytics/events';
import { NotificationScene } from '@/shared/social/notifications';
import type { PostRecord } from '@/shared/social/post';
import { LoadFailure } from '@/ui/display/LoadFailure';
import { PaginatedList } from '@/ui/list/PaginatedList';
import { routerEx } from '@/ui/navigation/routerEx';
import { useTheme } from '@/ui/theme/useTheme';
import { MomentsHeader } from '../cover/MomentsHeader';
import { useMomentsHeaderUser } from '../cover/useMomentsHeaderUser';
import { AgentFeaturePanel } from '../settings/AgentFeaturePanel';
import { AgentFeatureSetupCta } from '../settings/AgentFeatureSetupCta';
import { AgentFeatureSetupHost } from '../settings/AgentFeatureSetupHost';
import { AgentFeatureToolbarMenu } from '../settings/AgentFeatureToolbarMenu';
import { useAgentFeatureSettings } from '../settings/useAgentFeatureSettings';
import { MomentsNewFeedBanner } from '../sync/MomentsNewFeedBanner';
import { MomentsUnreadEntry } from '../sync/MomentsUnreadEntry';
import { useMomentsFeedSync } from '../sync/useMomentsFeedSync';
import { useMomentsListScrollRestore } from '../sync/useMomentsListScrollRestore';
import { ConfessionPostItem } from './ConfessionPostItem';
import { MomentsTopBar } from './MomentsTopBar';
import { PostNearView } from './PostNearView';
import { useMomentsFeed } from './useMomentsFeed';
import { useTopBarAnimation } from './useTopBarAnimation';

const scene = NotificationScene.MomentInteraction;

type ConfessionForumScreenProps = {
  searchParams: { sort?: string; userId?: string };
  /** Whether the page extends behind the status bar. */
  edgeToEdgeTop?: boolean;
};

/** Shows the moments of the signed-in user and their friends, or those of one user. */
export function ConfessionForumScreen({
  searchParams: { sort = 'new', userId },
  edgeToEdgeTop = false,
}: ConfessionForumScreenProps) {
  const { colors } = useTheme();
  const insets = useSafeAreaInsets();
  const topSafeInset = edgeToEdgeTop ? insets.top : 0;
  const query = { sort, userId };
  const owner = useMomentsHeaderUser(userId);
  const { pagination, showVote, onViewableItemsChanged, idsNearView } = useMomentsFeed(query);
  const { data: posts, loading } = pagination;
  useRecordFeedView(loading, sort);

  const { unreadCount, refresh: reloadUnreadCount } = useNotificationUnreadCount({
    scene,
    enabled: !userId,
  });
  usePostChanges(({ post }) => {
    // Reloads the unread count after a post is deleted, because the notifications about the post
    // are deleted too.
    if (!post && !userId) void reloadUnreadCount();
  });

  const { followScroll, ...topBar } = useTopBarAnimation(topSafeInset);
  const { listRef, flatListRestoreProps, getScrollY, scrollToTop } =
    useMomentsListScrollRestore<PostRecord>({
      onScroll: followScroll,
      syncScrollOffset: followScroll,
    });
  const { hasPendingNewFeed, refreshFeed, applyPendingNewFeed } = useMomentsFeedSync({
    query,
    posts,
    loading,
    getScrollY,
    scrollToTop,
    reload: pagination.refreshAsync,
  });

  const { featureSettings, openSetupDialog, ...setup } = useAgentFeatureSettings({
    onSettingsSaved: pagination.refresh,
  });

  const refresh = () => {
    if (owner.error) owner.refresh();
    return refreshFeed();
  };

  const openUnread = () =>
    routerEx.push(
      { pathname: '/notifications', params: { scene, onlyUnread: 'true' } },
      { forceReload: true },
    );

  return (
    <View style={[styles.screen, { backgroundColor: colors.surface }]}>
      <MomentsTopBar {...topBar} topSafeInset={topSafeInset}>
        <AgentFeatureToolbarMenu isOnCover={topBar.isOnCover} onOpenSetup={openSetupDialog} />
      </MomentsTopBar>
      <PaginatedList
        pagination={{ ...pagination, refresh }}
        keyExtractor={(post) => post.confession_id}
        renderItem={(post) => (
          <PostNearView id={post.confession_id} idsNearView={idsNearView}>
            <ConfessionPostItem post={post} onVote={showVote} />
          </PostNearView>
        )}
        emptyIcon="compass-outline"
        emptyText="加好友后，过一天TA们就会发动态啦～"
        emptyComponent={
          pagination.hasFailed || isRefused(owner.error) ? (
            <LoadFailure text="动态加载失败" error={owner.error} onRetry={refresh} />
          ) : featureSettings?.setup_completed === false ? (
            <AgentFeatureSetupCta onPress={openSetupDialog} />
          ) : undefined
        }
        listRef={listRef}
        listProps={{
          ...flatListRestoreProps,
          onViewableItemsChanged,
          // Measured in list heights. Loads the next page early enough for fast scrolling.
          onEndReachedThreshold: 3,
          // Once the cover is scrolled away, new posts don't move the post that the user is
          // reading.
          maintainVisibleContentPosition: topBar.isOnCover ? undefined : { minIndexForVisible: 0 },
          contentContainerStyle: [styles.content, { paddingBottom: insets.bottom }],
          ItemSeparatorComponent: Separator,
          ListHeaderComponent: (
            <>
              <MomentsHeader userId={userId} owner={owner} topSafeInset={topSafeInset} />
              {!userId && <MomentsUnreadEntry unreadCount={unreadCount} onPress={openUnread} />}
              <AgentFeaturePanel settings={featureSettings} onOpenSetup={openSetupDialog} />
            </>
          ),
        }}
      />
      <MomentsNewFeedBanner
        visible={hasPendingNewFeed}
        onPress={applyPendingNewFeed}
        topSafeInset={topSafeInset}
      />
      <AgentFeatureSetupHost
        visible={setup.setupDialogVisible}
        onDismiss={setup.dismissSetupDialog}
        settings={setup.setupSettingsSnapshot}
        onSaved={setup.handleSetupSaved}
      />
    </View>
  );
}

export function ConfessionForumStackScreen(props: ConfessionForumScreenProps) {
  return <ConfessionForumScreen {...props} edgeToEdgeTop />;
}

function Separator() {
  return <View style={styles.separator} />;
}

/** Records one view each time the page is mounted, after the first load. */
function useRecordFeedView(loading: boolean, sort: string): void {
  const report = useTrackReport();
  const isRecorded = useRef(false);
  useEffect(() => {
    if (loading || isRecorded.current) return;
    isRecorded.current = true;
    report({ event: AnalyticsEventName.MomentsFeedView, extra: { sort } });
  }, [loading]);
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { minHeight: '100%' },
  separator: { height: StyleSheet.hairlineWidth, marginLeft: 16, backgroundColor: '#FEFEFE' },
});
