import { memo, type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { type HostInstance, StyleSheet, View } from 'react-native';
import { RowBoundary } from '@/ui/list/RowBoundary';
import { useRowsOnOpening } from '@/ui/list/useRowsOnOpening';
import { SCROLL_DELAY_MS } from '../comment-bar/useScrollIntoView';
import type { CommentTreeNode } from './buildCommentTree';
import { type CommentActions, CommentItem } from './CommentItem';

export type CommentTreeHandle = { scrollToComment: (commentId: string) => void };

type CommentTreeProps = CommentActions & {
  comments: readonly CommentTreeNode[];
  scrollIntoView: (row: HostInstance) => void;
  ref?: Ref<CommentTreeHandle>;
};

export const CommentTree = memo(function CommentTree({
  comments,
  scrollIntoView,
  ref,
  ...actions
}: CommentTreeProps) {
  const rows = useRef(new Map<string, HostInstance>());
  const shownComments = useRowsOnOpening(comments);
  /** The comment to scroll to, which may not be rendered yet. */
  const targetId = useRef('');
  const scrollToTarget = () => {
    const row = rows.current.get(targetId.current);
    if (!row && shownComments.length < comments.length) return;
    // Also forgets a missing comment. Otherwise, a later reload that adds it would scroll the page.
    targetId.current = '';
    if (row) scrollIntoView(row);
  };
  useEffect(() => {
    const timer = setTimeout(scrollToTarget, SCROLL_DELAY_MS);
    return () => clearTimeout(timer);
  }, [shownComments]);
  useImperativeHandle(ref, () => ({
    scrollToComment: (commentId) => {
      targetId.current = commentId;
      scrollToTarget();
    },
  }));

  const drawNode = (node: CommentTreeNode, parentComment?: CommentTreeNode) => (
    <View key={node.comment_id}>
      <View
        collapsable={false}
        ref={(row) => {
          if (row) rows.current.set(node.comment_id, row);
          else rows.current.delete(node.comment_id);
        }}
      >
        <RowBoundary
          row={node}
          render={() => <CommentItem comment={node} parentComment={parentComment} {...actions} />}
        />
      </View>
      {node.replies.length > 0 && (
        <View style={[styles.replies, !parentComment && styles.firstReplies]}>
          {node.replies.map((reply) => drawNode(reply, node))}
        </View>
      )}
    </View>
  );
  return shownComments.map((root) => drawNode(root));
});

const styles = StyleSheet.create({
  replies: { marginTop: 4, borderLeftWidth: 2, borderLeftColor: 'rgba(255, 255, 255, 0.1)' },
  firstReplies: { marginLeft: 16 },
});
