import { StyleSheet, Text, View } from 'react-native';
import type { WorkComment } from '@/shared/works/records';
import { Icon, type MaterialIconName } from '@/ui/controls/Icon';
import { LateSpinner } from '@/ui/controls/LateSpinner';
import { TouchableOpacityExt } from '@/ui/controls/TouchableOpacityExt';
import { RowBoundary } from '@/ui/list/RowBoundary';
import { type CommentActions, CommentItem } from './CommentItem';
import type { TwoLevelCommentPalette } from './commentPalette';
import type { WorkCommentThread } from './types';

export type ThreadActions = {
  onExpandReplies: (rootId: string) => void;
  onCollapseReplies: (rootId: string) => void;
  onLoadMoreReplies: (rootId: string) => void;
};

type CommentThreadProps = CommentActions &
  ThreadActions & {
    root: WorkComment;
    thread?: WorkCommentThread;
    palette: TwoLevelCommentPalette;
  };

/** The replies to a root comment, or the row that expands them. */
export function CommentThread({
  root,
  thread,
  palette,
  onExpandReplies,
  onCollapseReplies,
  onLoadMoreReplies,
  ...actions
}: CommentThreadProps) {
  const { comment_id: rootId, reply_count } = root;
  const color = palette.textFaint;
  if (!thread?.expanded) {
    if (reply_count === 0 && !root.has_my_unapproved_replies) return null;
    return (
      <ThreadRow
        label={reply_count > 0 ? `展开${reply_count}条回复` : '展开回复'}
        icon="chevron-down"
        color={color}
        onPress={() => onExpandReplies(rootId)}
      />
    );
  }
  return (
    <>
      {thread.replies.map((reply) => (
        <RowBoundary
          key={reply.comment_id}
          row={reply}
          render={() => <CommentItem comment={reply} nested palette={palette} {...actions} />}
        />
      ))}
      {thread.loading ? (
        <View style={styles.row}>
          <LateSpinner color={color} />
        </View>
      ) : (
        <>
          {thread.hasMore && (
            <ThreadRow
              label="加载更多评论"
              color={color}
              onPress={() => onLoadMoreReplies(rootId)}
            />
          )}
          <ThreadRow
            label="收起回复"
            icon="chevron-up"
            color={color}
            onPress={() => onCollapseReplies(rootId)}
          />
        </>
      )}
    </>
  );
}

function ThreadRow({
  label,
  icon,
  color,
  onPress,
}: {
  label: string;
  icon?: MaterialIconName;
  color: string;
  onPress: () => void;
}) {
  return (
    <TouchableOpacityExt style={styles.row} onPress={onPress}>
      <View style={[styles.line, { backgroundColor: color }]} />
      <Text style={[styles.label, { color }]}>{label}</Text>
      {icon && <Icon name={icon} size={16} color={color} />}
    </TouchableOpacityExt>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    paddingLeft: 64,
    paddingBottom: 16, // keeps the row closer to its own comment than to the next
  },
  line: { width: 20, height: StyleSheet.hairlineWidth },
  label: { fontSize: 12, lineHeight: 16 },
});
