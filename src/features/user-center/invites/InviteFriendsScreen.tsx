import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import type { InviteProgress } from '@/shared/energy/invites';
import { PageOpening } from '@/ui/chrome/PageOpening';
import { ScreenHeader } from '@/ui/chrome/ScreenHeader';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { EmptyState } from '@/ui/display/EmptyState';
import { LoadFailure } from '@/ui/display/LoadFailure';
import { CommonRefreshControl } from '@/ui/list/CommonRefreshControl';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { UserCenterCard } from '../UserCenterCard';
import { USER_CENTER_COLORS } from '../userCenterColors';
import { FriendRow } from './FriendRow';
import { InviteLinkCard } from './InviteLinkCard';
import { useInviteProgress } from './useInviteProgress';

const TITLE = '邀请好友';

export function InviteFriendsScreen() {
  const { progress, isFetching, refresh } = useInviteProgress();
  if (!progress) {
    return isFetching ? <PageOpening title={TITLE} /> : <ProgressLoadFailure onRetry={refresh} />;
  }
  return (
    <TrackReport name="邀请好友" event={TrackEventType.Expose}>
      <View style={styles.page}>
        <ScreenHeader title={TITLE} />
        <ScrollViewExt
          refreshControl={<CommonRefreshControl onRefresh={refresh} />}
          contentContainerStyle={styles.cards}
        >
          {progress.invite_code && <InviteLinkCard {...progress} />}
          <ProgressCard {...progress} />
          <FriendsCard friends={progress.items} />
        </ScrollViewExt>
      </View>
    </TrackReport>
  );
}

function ProgressLoadFailure({ onRetry }: { onRetry: () => unknown }) {
  return (
    <View style={styles.page}>
      <ScreenHeader title={TITLE} />
      <LoadFailure text="加载邀请进度失败" onRetry={onRetry} />
    </View>
  );
}

function ProgressCard({ items, energy_amount }: InviteProgress) {
  return (
    <UserCenterCard
      title="邀请进度"
      right={
        <Text style={styles.invited}>
          已成功邀请 <Text style={styles.count}>{items.length}</Text> 人
        </Text>
      }
    >
      <Text style={styles.grant}>{`每成功邀请一位好友，双方各得 ${energy_amount} 能量`}</Text>
    </UserCenterCard>
  );
}

function FriendsCard({ friends }: { friends: InviteProgress['items'] }) {
  return (
    <UserCenterCard title={`已邀请好友 ${friends.length}`}>
      {friends.length === 0 ? (
        <EmptyState
          icon="account-multiple-plus-outline"
          text={'还没有邀请记录\n快把邀请链接分享给朋友吧'}
        />
      ) : (
        friends.map((friend, index) => (
          <FriendRow key={friend.invitee_user_id} friend={friend} isFirst={index === 0} />
        ))
      )}
    </UserCenterCard>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: CURRENT_THEME.colors.chatListBg },
  cards: { gap: 8, paddingHorizontal: 16, paddingTop: 8, paddingBottom: 24 },
  invited: { fontSize: 13, lineHeight: 20, color: USER_CENTER_COLORS.textBody },
  count: { fontSize: 17, fontWeight: '600', color: USER_CENTER_COLORS.primary },
  grant: { fontSize: 13, lineHeight: 20, color: USER_CENTER_COLORS.textSecondary },
});
