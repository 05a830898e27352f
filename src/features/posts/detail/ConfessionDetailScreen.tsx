import { StyleSheet, Text, View } from 'react-native';
import { isRefused } from '@/platform/server/ApiClientError';
import { PageLoading } from '@/ui/chrome/PageLoading';
import { PageOpening } from '@/ui/chrome/PageOpening';
import { routerBackOrReplace } from '@/ui/chrome/routerBackOrReplace';
import { ScreenHeader } from '@/ui/chrome/ScreenHeader';
import { Icon } from '@/ui/controls/Icon';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { CommonRefreshControl } from '@/ui/list/CommonRefreshControl';
import { useTheme } from '@/ui/theme/useTheme';
import { BELOW_POST_BG } from '../card/belowPostBackground';
import { LikesRow } from '../card/LikesRow';
import { PostCard } from '../card/PostCard';
import { useScrollIntoView } from '../comment-bar/useScrollIntoView';
import { CommentInput, focusCommentInput } from './CommentInput';
import { CommentsFooter } from './CommentsFooter';
import { CommentTree } from './CommentTree';
import { usePostPage } from './usePostPage';

const TITLE = '朋友圈详情';
/** Space below the comments for the input bar, which covers the lower end of the page. */
const COMMENT_MAX_HEIGHT = 100;
/** Keeps the context of a comment visible when the page scrolls to it. */
const SPACE_ABOVE_COMMENT = 80;

type DetailParams = { postId?: string; commentId?: string; sort?: string };

export function ConfessionDetailScreen({ searchParams }: { searchParams: DetailParams }) {
  const { postId, commentId, sort } = searchParams;
  if (!postId) return <NoPost />;
  return <PostDetail key={postId} postId={postId} commentId={commentId} sort={sort} />;
}

function NoPost({ error, onRetry }: { error?: unknown; onRetry?: () => void }) {
  const reason = (error instanceof Error && error.message) || '朋友圈不存在';
  return (
    <PageLoading
      error={`哎呀报错了：${reason}`}
      onRetry={error && !isRefused(error) ? onRetry : undefined}
      showBackButton={false}
    />
  );
}

type PostDetailProps = { postId: string; commentId?: string; sort?: string };

function PostDetail(props: PostDetailProps) {
  const { postId } = props;
  const { colors } = useTheme();
  const { scrollView, content, scrollIntoView } = useScrollIntoView(SPACE_ABOVE_COMMENT);
  const { post, page, tree, treeRef, actions, send, isFocused, ...state } = usePostPage(props);

  if (!post) {
    if (state.isLoadingPost) {
      return <PageOpening title={TITLE} loadingTip="加载中..." backgroundColor={colors.surface} />;
    }
    return <NoPost error={state.postError} onRetry={page.open} />;
  }
  const leaveDeletedPost = () => {
    if (isFocused()) routerBackOrReplace();
  };

  return (
    <View style={[styles.page, { backgroundColor: colors.surface }]}>
      <ScreenHeader title={TITLE} backgroundColor={colors.surface} />
      <ScrollViewExt
        ref={scrollView}
        showsVerticalScrollIndicator={false}
        refreshControl={<CommonRefreshControl onRefresh={page.refresh} />}
        contentContainerStyle={styles.scrolled}
      >
        <View ref={content} collapsable={false}>
          <PostCard
            post={post}
            showFullContent
            clickable={false}
            onCommentPress={() => focusCommentInput(postId)}
            onAfterDelete={leaveDeletedPost}
            onVoteChange={page.showVote}
            onActionFail={page.renew}
          />
          <View style={styles.panel}>
            <LikesRow voteScore={post.vote_score} likerAvatars={post.liker_avatars} />
            {post.vote_score > 0 && (
              <View style={[styles.divider, { backgroundColor: colors.outline }]} />
            )}
            <View style={styles.comments}>
              <View style={styles.count}>
                <Icon name="comment-outline" size={22} color="#666" />
                {post.comment_count > 0 && (
                  <Text style={styles.countText}>{post.comment_count}</Text>
                )}
              </View>
              <View style={styles.tree}>
                <CommentTree
                  ref={treeRef}
                  comments={tree}
                  scrollIntoView={scrollIntoView}
                  {...actions}
                />
                <CommentsFooter
                  isLoading={state.isLoadingComments}
                  hasMore={state.hasMore}
                  isEmpty={tree.length === 0}
                  onLoadMore={page.loadMore}
                />
              </View>
            </View>
          </View>
        </View>
      </ScrollViewExt>
      <View style={styles.bar}>
        <CommentInput postId={postId} onSubmit={send} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  scrolled: { flexGrow: 1, paddingBottom: COMMENT_MAX_HEIGHT },
  panel: {
    marginHorizontal: 16,
    paddingHorizontal: 8,
    paddingVertical: 8,
    borderRadius: 12,
    backgroundColor: BELOW_POST_BG,
  },
  divider: { height: StyleSheet.hairlineWidth, marginVertical: 8 },
  comments: { flexDirection: 'row', gap: 8 },
  count: { width: 28, alignItems: 'center', paddingTop: 10 },
  countText: { fontSize: 13, lineHeight: 18, color: '#666' },
  tree: { flex: 1 },
  bar: { position: 'absolute', left: 0, right: 0, bottom: 0 },
});
