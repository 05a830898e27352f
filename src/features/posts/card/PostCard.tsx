import { router } from 'expo-router';
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { VoteType } from '@/shared/social/moderation';
import type { PostRecord, VoteResult } from '@/shared/social/post';
import { Icon, type IoniconName } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { displayNickname } from '@/ui/display/displayNickname';
import { RelativeTime } from '@/ui/display/RelativeTime';
import { UgcModerationBadge } from '@/ui/display/UgcModerationBadge';
import { UserAvatar } from '@/ui/media/UserAvatar';
import { useTheme } from '@/ui/theme/useTheme';
import { openMomentsOf } from '../openMomentsOf';
import { formatLocation } from './formatLocation';
import type { MoreMenuItem } from './moreMenuItem';
import { PostCardBody } from './PostCardBody';
import { PostCommentMoreMenu } from './PostCommentMoreMenu';
import { hasPostLifeEventBackground, showPostBackgroundDialog } from './postBackgroundDialog';
import { useDeleteConfession } from './useDeleteConfession';
import { useIsOwn } from './useIsOwn';
import { useVote } from './useVote';

type PostCardProps = {
  post: PostRecord;
  showFullContent?: boolean;
  /** Whether a tap opens the post's page. */
  clickable?: boolean;
  /** Replaces the menu's "comment" action, which otherwise does the same as a tap on the post. */
  onCommentPress?: () => void;
  avatarSize?: number;
  onAfterDelete?: (confessionId: string) => void;
  onVoteChange?: (result: VoteResult) => void;
  /** Called when a like or the deletion has failed. The server may still have processed it. */
  onActionFail?: () => void;
};

const NO_PREDEFINED_ITEMS: readonly string[] = [];

/** A post, as shown in a feed and on its own page. */
export const PostCard = memo(function PostCard({
  post,
  showFullContent = false,
  clickable = true,
  onCommentPress,
  avatarSize = 40,
  onAfterDelete,
  onVoteChange,
  onActionFail,
}: PostCardProps) {
  const { colors } = useTheme();
  const { confession_id, user_id, nickname, avatar_url, comment_count } = post;
  const isOwn = useIsOwn(user_id);
  const { voteScore, isVoting, handleVote } = useVote(post, {
    onVoteChange,
    onVoteFail: onActionFail,
  });
  const { deleteConfession, isDeleting } = useDeleteConfession({ onDeleteFail: onActionFail });
  const lifeEvent = post.extra_info?.life_event ?? null;
  const location = formatLocation(post.location);

  const openPost = () =>
    router.navigate({ pathname: '/confession-detail', params: { postId: confession_id } });
  const openAuthor = () => {
    if (isOwn) openMomentsOf(user_id);
    else router.navigate({ pathname: '/user-profile', params: { userId: String(user_id) } });
  };
  const onPress = clickable ? openPost : undefined;
  const showBackground = () => showPostBackgroundDialog(lifeEvent);
  const remove = async () => {
    const deleted = await deleteConfession(post);
    if (deleted) onAfterDelete?.(deleted.confession_id);
  };
  const menuItems: MoreMenuItem[] = [
    {
      menuId: 'like',
      title: `喜欢 (${voteScore})`,
      leadingIcon: 'heart-outline',
      disabled: isVoting,
      onPress: () => void handleVote(VoteType.UPVOTE),
    },
    {
      menuId: 'comment',
      title: `评论 (${comment_count})`,
      leadingIcon: 'comment-outline',
      onPress: () => (onCommentPress ?? onPress)?.(),
    },
    {
      menuId: 'life-event-background',
      title: '此帖背景故事',
      leadingIcon: 'book-outline',
      onPress: showBackground,
    },
    {
      menuId: 'delete',
      title: '删除',
      leadingIcon: 'delete-outline',
      hidden: !isOwn || !clickable,
      disabled: isDeleting,
      onPress: remove,
    },
  ];

  return (
    <TrackReport
      name="朋友圈帖子"
      event={TrackEventType.Expose}
      exposeKey={confession_id}
      extra={{ confession_id }}
    >
      <View style={styles.card}>
        <UserAvatar
          nickname={nickname}
          avatarUrl={avatar_url}
          size={avatarSize}
          onPress={openAuthor}
        />
        <View style={styles.column}>
          <View style={styles.header}>
            <Text numberOfLines={1} style={[styles.nickname, { color: colors.secondary }]}>
              {displayNickname(nickname)}
            </Text>
            {isOwn && (
              <UgcModerationBadge
                status={post.moderation_status}
                moderation_reason={post.moderation_reason}
              />
            )}
          </View>
          <PostCardBody post={post} showFullContent={showFullContent} onPress={onPress} />
          <View style={styles.bar}>
            <RelativeTime
              timestamp={post.created_at}
              locale="zh"
              numberOfLines={1}
              style={[styles.time, { color: colors.textTertiaryOnLight }]}
            />
            {location !== '' && (
              <Text
                numberOfLines={1}
                style={[styles.location, { color: colors.textTertiaryOnLight }]}
              >
                {location}
              </Text>
            )}
            {isOwn && (
              <BarButton
                icon="trash-sharp"
                size={14}
                label="删除帖子"
                disabled={isDeleting}
                onPress={remove}
              />
            )}
            {hasPostLifeEventBackground(lifeEvent) && (
              <BarButton icon="book" size={16} label="此帖背景故事" onPress={showBackground} />
            )}
            <View style={styles.space} />
            <PostCommentMoreMenu
              post={post}
              showPredefinedMenus={NO_PREDEFINED_ITEMS}
              customMenus={menuItems}
            />
          </View>
        </View>
      </View>
    </TrackReport>
  );
});

type BarButtonProps = {
  icon: IoniconName;
  size: number;
  label: string;
  disabled?: boolean;
  onPress: () => void;
};

function BarButton({ icon, size, label, disabled, onPress }: BarButtonProps) {
  const { colors } = useTheme();
  return (
    <PressableExt
      accessibilityLabel={label}
      disabled={disabled}
      hitSlop={8}
      style={styles.barButton}
      onPress={onPress}
    >
      <Icon family="ionicons" name={icon} size={size} color={colors.secondary} />
    </PressableExt>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', gap: 12, paddingHorizontal: 16, paddingVertical: 12 },
  column: { flex: 1, gap: 4 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  nickname: { flexShrink: 1, fontSize: 15, lineHeight: 20, fontWeight: '600' },
  bar: { flexDirection: 'row', alignItems: 'center', minHeight: 28 },
  time: { flexShrink: 0, lineHeight: 16 },
  location: { flexShrink: 1, marginLeft: 8, fontSize: 12, lineHeight: 16 },
  barButton: {
    width: 28,
    height: 28,
    marginLeft: 8,
    alignItems: 'center',
    justifyContent: 'center',
  },
  space: { flexGrow: 1 },
});
