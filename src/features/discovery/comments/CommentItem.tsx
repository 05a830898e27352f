import { memo } from 'react';
import { type HostInstance, StyleSheet, Text, View } from 'react-native';
import { dayjs } from '@/shared/dates';
import type { WorkComment } from '@/shared/works/records';
import { Icon } from '@/ui/controls/Icon';
import { TouchableOpacityExt } from '@/ui/controls/TouchableOpacityExt';
import { displayNickname } from '@/ui/display/displayNickname';
import { UgcModerationBadge } from '@/ui/display/UgcModerationBadge';
import { UserAvatar } from '@/ui/media/UserAvatar';
import type { TwoLevelCommentPalette } from './commentPalette';

export type CommentActions = {
  onLike: (comment: WorkComment) => void;
  onReply: (comment: WorkComment) => void;
  onReport?: (comment: WorkComment) => void;
  onDelete?: (comment: WorkComment) => void;
  /** Receives the comment's row, or null when the row is removed. */
  registerRow?: (commentId: string, row: HostInstance | null) => void;
};

type CommentItemProps = CommentActions & {
  comment: WorkComment;
  nested?: boolean;
  palette: TwoLevelCommentPalette;
};

export const CommentItem = memo(function CommentItem({
  comment,
  nested = false,
  palette,
  onLike,
  onReply,
  onReport,
  onDelete,
  registerRow,
}: CommentItemProps) {
  const { nickname, avatar_url, is_author, is_mine, is_liked, like_count } = comment;
  const faint = { color: palette.textFaint };
  const links = [
    { label: '回复', run: onReply },
    is_mine ? { label: '删除', run: onDelete } : { label: '举报', run: onReport },
  ];

  return (
    <View
      collapsable={false}
      ref={(row) => registerRow?.(comment.comment_id, row)}
      style={[styles.row, nested && styles.nestedRow]}
    >
      <UserAvatar
        nickname={nickname}
        avatarUrl={avatar_url}
        size={nested ? 28 : 36}
        shape="circle"
      />
      <View style={styles.body}>
        <View style={styles.header}>
          <Text numberOfLines={1} style={[styles.nickname, { color: palette.textSecondary }]}>
            {displayNickname(nickname)}
          </Text>
          {is_author && (
            <Text
              style={[
                styles.authorBadge,
                { color: palette.authorBadgeText, backgroundColor: palette.authorBadgeBg },
              ]}
            >
              作者
            </Text>
          )}
          <UgcModerationBadge
            status={comment.moderation_status}
            moderation_reason={comment.moderation_reason}
          />
        </View>
        <Text style={[styles.content, { color: palette.textPrimary }]}>
          {nested && comment.reply_to_nickname && (
            <>
              {'回复 '}
              <Text style={{ color: palette.replyMention }}>
                @{displayNickname(comment.reply_to_nickname)}
              </Text>
              {': '}
            </>
          )}
          {comment.content}
        </Text>
        <View style={styles.meta}>
          <Text style={[styles.small, faint]}>{dayjs(comment.created_at).format('M月D日')}</Text>
          {links.map(
            ({ label, run }) =>
              run && (
                <TouchableOpacityExt key={label} style={styles.link} onPress={() => run(comment)}>
                  <Text style={[styles.small, { color: palette.textSecondary }]}>{label}</Text>
                </TouchableOpacityExt>
              ),
          )}
        </View>
      </View>
      <TouchableOpacityExt
        accessibilityLabel={is_liked ? '取消点赞' : '点赞'}
        style={styles.like}
        onPress={() => onLike(comment)}
      >
        <Icon
          name={is_liked ? 'heart' : 'heart-outline'}
          size={18}
          color={is_liked ? palette.likeActive : palette.likeInactive}
        />
        {like_count > 0 && <Text style={[styles.likeCount, faint]}>{like_count}</Text>}
      </TouchableOpacityExt>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12, paddingLeft: 16, paddingRight: 8, paddingTop: 4 },
  nestedRow: { gap: 8, paddingLeft: 56, paddingTop: 0 },
  body: { flex: 1, gap: 4 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 18 },
  nickname: { flexShrink: 1, fontSize: 13, lineHeight: 18 },
  authorBadge: {
    flexShrink: 0,
    paddingHorizontal: 4,
    borderRadius: 4,
    fontSize: 10,
    lineHeight: 16,
    fontWeight: '600',
    overflow: 'hidden',
  },
  content: { fontSize: 15, lineHeight: 22 },
  /** Closes the gap that the links' tall touch areas would leave below the comment's text. */
  meta: { flexDirection: 'row', alignItems: 'center', marginTop: -12 },
  link: { height: 44, minWidth: 44, alignItems: 'flex-end', justifyContent: 'center' },
  small: { fontSize: 12, lineHeight: 16 },
  like: {
    alignSelf: 'flex-start',
    alignItems: 'center',
    minWidth: 44,
    minHeight: 44,
    paddingTop: 4,
  },
  likeCount: { fontSize: 12, lineHeight: 16 },
});
