import { memo, useMemo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { PressableExt } from '@/ui/controls/PressableExt';
import { EmptyState } from '@/ui/display/EmptyState';
import { RowBoundary } from '@/ui/list/RowBoundary';
import { useRowsOnOpening } from '@/ui/list/useRowsOnOpening';
import { type CommentActions, CommentItem } from './CommentItem';
import { CommentThread, type ThreadActions } from './CommentThread';
import { resolveTwoLevelCommentPalette, type TwoLevelCommentPalette } from './commentPalette';
import type { CommentTree } from './types';

type TwoLevelCommentTreeProps = CommentActions &
  ThreadActions &
  Pick<CommentTree, 'roots' | 'threads'> & {
    palette?: Partial<TwoLevelCommentPalette>;
    hasMoreRoots?: boolean;
    loadingMoreRoots?: boolean;
    onLoadMoreRoots: () => void;
  };

export const TwoLevelCommentTree = memo(function TwoLevelCommentTree({
  roots,
  threads,
  palette: ownColors,
  hasMoreRoots = false,
  loadingMoreRoots = false,
  onLoadMoreRoots,
  onExpandReplies,
  onCollapseReplies,
  onLoadMoreReplies,
  ...actions
}: TwoLevelCommentTreeProps) {
  const palette = useMemo(() => resolveTwoLevelCommentPalette(ownColors), [ownColors]);
  const shownRoots = useRowsOnOpening(roots);
  const faint = [styles.text, { color: palette.textFaint }];
  if (roots.length === 0) return <EmptyState icon="comment-outline" text="暂无评论" />;
  return (
    <>
      {shownRoots.map((root) => (
        <View key={root.comment_id}>
          <RowBoundary
            row={root}
            render={() => <CommentItem comment={root} palette={palette} {...actions} />}
          />
          <CommentThread
            root={root}
            thread={threads.get(root.comment_id)}
            palette={palette}
            onExpandReplies={onExpandReplies}
            onCollapseReplies={onCollapseReplies}
            onLoadMoreReplies={onLoadMoreReplies}
            {...actions}
          />
        </View>
      ))}
      {hasMoreRoots && (
        <PressableExt
          accessibilityLabel="加载更多评论"
          loading={loadingMoreRoots}
          loadingColor={palette.textFaint}
          style={styles.more}
          onPress={onLoadMoreRoots}
        >
          <Text style={faint}>加载更多评论</Text>
        </PressableExt>
      )}
    </>
  );
});

const styles = StyleSheet.create({
  text: { fontSize: 13, lineHeight: 18 },
  more: { alignItems: 'center', justifyContent: 'center', height: 48 },
});
