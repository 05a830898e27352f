import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import type { CommentRecord } from '@/shared/social/comment';
import { PressableExt } from '@/ui/controls/PressableExt';
import { displayNickname } from '@/ui/display/displayNickname';
import { RelativeTime } from '@/ui/display/RelativeTime';
import { UgcModerationBadge } from '@/ui/display/UgcModerationBadge';
import { UserAvatar } from '@/ui/media/UserAvatar';
import { useTheme } from '@/ui/theme/useTheme';
import type { MoreMenuItem } from '../card/moreMenuItem';
import { PostCommentMoreMenu } from '../card/PostCommentMoreMenu';
import { usePredefinedMenus } from '../card/predefinedMenus';
import { useIsOwn } from '../card/useIsOwn';
import { useMenuBlock } from '../card/useMenuBlock';
import type { BlockSuccess } from '../types';

/** These functions must be stable, because a row doesn't re-render when they change. */
export type CommentActions = {
  onReply: (comment: CommentRecord) => void;
  onDelete?: (commentId: string) => void;
  onBlockSuccess: (success: BlockSuccess) => void;
};

type CommentItemProps = CommentActions & {
  comment: CommentRecord;
  parentComment?: CommentRecord;
};

export const CommentItem = memo(function CommentItem({
  comment,
  parentComment,
  onReply,
  onDelete,
  onBlockSuccess,
}: CommentItemProps) {
  const { colors } = useTheme();
  const { comment_id, user_id, nickname, avatar_url, content, created_at } = comment;
  const isOwn = useIsOwn(user_id);
  const block = useMenuBlock({ onSuccess: onBlockSuccess });
  const blockUser = useMenuBlock({ onSuccess: onBlockSuccess, blockedUserId: user_id });
  const menus: MoreMenuItem[] = isOwn
    ? [
        {
          menuId: 'delete',
          title: '删除',
          leadingIcon: 'delete-outline',
          hidden: !onDelete,
          onPress: () => onDelete?.(comment_id),
        },
      ]
    : [block, blockUser];

  return (
    <View style={styles.row}>
      <UserAvatar nickname={nickname} avatarUrl={avatar_url} size={32} />
      <TrackReport name="回复评论" event={TrackEventType.Click} extra={{ comment_id }}>
        <PressableExt dismissKeyboard={false} style={styles.body} onPress={() => onReply(comment)}>
          <View style={styles.header}>
            <Text numberOfLines={1} style={[styles.nickname, { color: colors.secondary }]}>
              {displayNickname(nickname)}
            </Text>
            <UgcModerationBadge
              status={comment.moderation_status}
              moderation_reason={comment.moderation_reason}
            />
            <RelativeTime
              timestamp={created_at}
              locale="zh"
              hideYearIfCurrentYear
              numberOfLines={1}
              style={[styles.time, { color: colors.textTertiaryOnLight }]}
            />
          </View>
          <Text style={[styles.content, { color: colors.textPrimaryOnLight }]}>
            {parentComment && (
              <>
                {'回复 '}
                <Text style={{ color: colors.primary }}>
                  @{displayNickname(parentComment.nickname)}
                </Text>
                {': '}
              </>
            )}
            {content}
          </Text>
        </PressableExt>
      </TrackReport>
      <PostCommentMoreMenu
        comment={comment}
        showPredefinedMenus={usePredefinedMenus(isOwn)}
        customMenus={menus}
      />
    </View>
  );
}, rendersTheSame);

const RENDERED_FIELDS = [
  'comment_id',
  'user_id',
  'nickname',
  'avatar_url',
  'content',
  'moderation_status',
  'moderation_reason',
  'created_at',
] as const satisfies readonly (keyof CommentRecord)[];

/**
 * Compares the fields, because each reload creates new records. There can be a thousand comments,
 * so unchanged rows must not re-render.
 */
function rendersTheSame(earlier: CommentItemProps, { comment, parentComment }: CommentItemProps) {
  return (
    earlier.parentComment?.nickname === parentComment?.nickname &&
    RENDERED_FIELDS.every((field) => earlier.comment[field] === comment[field])
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8, paddingVertical: 6 },
  /** Extends underneath the menu button, whose dots are at its right end. */
  body: { flex: 1, minHeight: 44, gap: 2, marginRight: -28 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  nickname: { flexShrink: 1, fontSize: 13, lineHeight: 18, fontWeight: '600' },
  time: { flexShrink: 0, marginLeft: 'auto', lineHeight: 16 },
  content: { fontSize: 15, lineHeight: 22 },
});
