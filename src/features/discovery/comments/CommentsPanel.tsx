import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/ui/controls/Icon';
import { LateSpinner } from '@/ui/controls/LateSpinner';
import { TouchableOpacityExt } from '@/ui/controls/TouchableOpacityExt';
import { LoadFailure } from '@/ui/display/LoadFailure';
import { WORK_OVERVIEW_COLORS } from '../work-overview/colors';
import { TwoLevelCommentTree } from './TwoLevelCommentTree';
import type { WorkComments } from './useWorkComments';

const { textPrimary, textSecondary, textFaint } = WORK_OVERVIEW_COLORS;

const PALETTE = {
  textPrimary,
  textSecondary,
  textFaint,
  likeActive: '#FF6B8A',
  likeInactive: textFaint,
  replyMention: '#7EB6FF',
  authorBadgeBg: 'rgba(126, 182, 255, 0.18)',
  authorBadgeText: '#7EB6FF',
};

export function CommentsPanel({ comments }: { comments: WorkComments }) {
  return (
    <View>
      <TouchableOpacityExt style={styles.participate} onPress={comments.handleParticipate}>
        <Icon name="pencil-outline" size={14} color={textSecondary} />
        <Text style={styles.participateText}>参与评论</Text>
      </TouchableOpacityExt>
      {comments.initialLoading && comments.roots.length === 0 ? (
        <LateSpinner color={textSecondary} style={styles.loading} />
      ) : comments.failure && comments.roots.length === 0 ? (
        <LoadFailure error={comments.failure} onRetry={comments.reload} />
      ) : (
        <TwoLevelCommentTree
          palette={PALETTE}
          roots={comments.roots}
          threads={comments.threads}
          hasMoreRoots={comments.hasMoreRoots}
          loadingMoreRoots={comments.loadingMoreRoots}
          onExpandReplies={comments.handleExpandReplies}
          onCollapseReplies={comments.handleCollapseReplies}
          onLoadMoreReplies={comments.handleLoadMoreReplies}
          onLoadMoreRoots={comments.handleLoadMoreRoots}
          onLike={comments.handleLike}
          onReply={comments.handleReply}
          onReport={comments.handleReport}
          onDelete={comments.handleDelete}
          registerRow={comments.registerRow}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  participate: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-end',
    gap: 4,
    height: 44,
    paddingHorizontal: 16,
  },
  participateText: { fontSize: 13, lineHeight: 18, color: textSecondary },
  loading: { paddingVertical: 32 },
});
