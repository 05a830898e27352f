import { createStore } from 'zustand';
import { isSignedOutError } from '@/platform/server/ApiClientError';
import { assertCallerPresent, readCaller } from '@/platform/server/caller';
import { findNewEntry } from '@/platform/server/findNewEntry';
import type { ReadOptions } from '@/platform/server/readOptions';
import { showFailure, showSignedOut, showTapFailure } from '@/platform/server/showFailure';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import type { CommentRecord } from '@/shared/social/comment';
import type { PostRecord, VoteResult } from '@/shared/social/post';
import { trimText } from '@/shared/util/text';
import { createInvalidator, sleep } from '@/shared/util/timing';
import { mayHaveMore } from '@/ui/list/mayHaveMore';
import { message } from '@/ui/overlays/toast/message';
import {
  apiConfessionsCommentsCreate,
  apiConfessionsCommentsGetListByConfessionId,
  apiConfessionsCommentsGetListByUserId,
  apiConfessionsGetPublicById,
} from '../api';
import { applyVote } from '../card/applyVote';
import { deleteComment } from '../deleteComment';
import { notifyPostChange, type PostChange } from '../postChanges';
import { commentDrafts } from './commentDrafts';

const COMMENTS_PAGE_SIZE = 1000;
/** The pause before each attempt to reload the page's data in the background. */
const RENEW_PAUSES_MS = [0, 3000, 6000, 12_000, 24_000, 48_000];

type PostPageState = {
  post: PostRecord | null;
  isLoadingPost: boolean;
  /** The error if the post failed to load. */
  postError: unknown;
  /** In the order in which they were loaded or sent. */
  comments: CommentRecord[];
  hasMore: boolean;
  isLoadingComments: boolean;
};

/** Loads data. Returns false if that fails or a newer request has started. */
type Read = (options?: ReadOptions) => Promise<boolean>;

/** Creates the state of a post's page and the actions that change it. */
export function createPostPage({ postId, sort }: { postId: string; sort?: string }) {
  const store = createStore<PostPageState>(() => ({
    post: null,
    isLoadingPost: true,
    postError: null,
    comments: [],
    hasMore: true,
    isLoadingComments: true,
  }));
  const { getState: get, setState: set } = store;
  const invalidatePostReads = createInvalidator();
  const invalidateCommentReads = createInvalidator();
  const invalidateRenewals = createInvalidator();
  /**
   * The ids of comments sent from this page. These comments stay visible after a reload, even if
   * the loaded part of the list ends before them.
   */
  const sentIds = new Set<string>();
  /** How many pages of comments a reload covers, and where the next page starts. */
  let pageCount = 1;
  let cursor: number | undefined;
  let isReadingComments = false;
  /**
   * Whether the list was loaded to its end at least once. From then on, only newer comments of the
   * user can be missing from it.
   */
  let isReadToEnd = false;

  /** If the comment to reply to has disappeared, the typed text becomes a comment on the post. */
  const dropReplyTarget = (isGone: (commentId: string) => boolean) => {
    const { replyingTo } = commentDrafts.read(postId);
    if (replyingTo && isGone(replyingTo.comment_id)) {
      commentDrafts.write(postId, { replyingTo: undefined });
    }
  };

  const readPost: Read = async ({ silentError = false } = {}) => {
    const isNewest = invalidatePostReads();
    try {
      const post = await apiConfessionsGetPublicById({ params: { id: postId } }, { silentError });
      if (!isNewest()) return false;
      set({ post, isLoadingPost: false, postError: null });
      notifyPostChange({ postId, post });
      return true;
    } catch (error) {
      if (!isNewest()) return false;
      if (!silentError) showFailure(error, '加载帖子失败');
      set({ isLoadingPost: false, postError: error });
      return false;
    }
  };

  const fetchComments = async (
    after: number | undefined,
    maxPages: number,
    options: ReadOptions,
  ) => {
    const comments: CommentRecord[] = [];
    let next = after;
    let hasMore = true;
    for (let page = 0; page < maxPages && hasMore; page += 1) {
      const batch = await apiConfessionsCommentsGetListByConfessionId(
        { params: { confessionId: postId, cursor: next, limit: COMMENTS_PAGE_SIZE, sort } },
        options,
      );
      comments.push(...batch.items);
      const end = batch.items.at(-1)?.created_at ?? next;
      // If a page doesn't advance the cursor, every further page would repeat the same comments.
      hasMore = mayHaveMore(batch) && end !== next;
      next = end;
    }
    return { comments, hasMore, next };
  };

  /** Shows the reloaded comments, or adds those of the next page. */
  const showLoaded = (
    { comments: loaded, hasMore, next }: Awaited<ReturnType<typeof fetchComments>>,
    isReload: boolean,
  ) => {
    const current = get().comments;
    const sent = hasMore ? current.filter(({ comment_id }) => sentIds.has(comment_id)) : [];
    const comments = isReload ? [...loaded, ...sent] : [...current, ...loaded];
    set({ comments: withoutDuplicates(comments), hasMore });
    cursor = next;
    if (!isReload) pageCount += 1;
    if (hasMore) return;
    isReadToEnd = true;
    dropReplyTarget((id) => comments.every(({ comment_id }) => comment_id !== id));
  };

  /**
   * Reloads all shown pages of comments, so that the reader keeps their place. With `after`, loads
   * only the next page, which starts at that time.
   */
  const readComments = async (options: ReadOptions = {}, after?: number): Promise<boolean> => {
    const isNewest = invalidateCommentReads();
    const isReload = after === undefined;
    isReadingComments = true;
    try {
      const loaded = await fetchComments(after, isReload ? pageCount : 1, options);
      if (!isNewest()) return false;
      showLoaded(loaded, isReload);
      return true;
    } catch (error) {
      if (isNewest() && !options.silentError) showFailure(error, '加载评论失败');
      return false;
    } finally {
      if (isNewest()) {
        isReadingComments = false;
        set({ isLoadingComments: false });
      }
    }
  };
  const reloadComments: Read = (options) => readComments(options);

  /**
   * Reloads the post and its comments in the background, with several retries. Both are requested
   * together, because friends can comment at any time and the count has to match the list.
   */
  const renew = async (): Promise<void> => {
    const isNewest = invalidateRenewals();
    let remainingReads: Read[] = [readPost, reloadComments];
    for (const pause of RENEW_PAUSES_MS) {
      await sleep(pause);
      if (!isNewest()) return;
      const results = await Promise.all(remainingReads.map((read) => read({ silentError: true })));
      if (!isNewest()) return;
      remainingReads = remainingReads.filter((_, index) => !results[index]);
      if (remainingReads.length === 0) return;
    }
  };

  const patchPost = (change: (post: PostRecord) => Partial<PostRecord>) => {
    const { post: current } = get();
    if (!current) return;
    const post = { ...current, ...change(current) };
    set({ post });
    notifyPostChange({ postId, post });
  };

  const forget = (commentId: string) => {
    sentIds.delete(commentId);
    set({ comments: get().comments.filter(({ comment_id }) => comment_id !== commentId) });
    dropReplyTarget((id) => id === commentId);
  };

  const publish = (content: string, parent_comment_id?: string) =>
    apiConfessionsCommentsCreate(
      { bodyParams: { confession_id: postId, parent_comment_id, content } },
      {
        requiredField: 'comment_id',
        operationKey: JSON.stringify(['comment', postId, parent_comment_id, content]),
        ifLost: findNewEntry({
          // Searches the user's own comments, because the post's newest comments may be many pages
          // away.
          read: async (options) => {
            const params = { keyword: '' };
            return (await apiConfessionsCommentsGetListByUserId({ params }, options)).items;
          },
          idOf: ({ comment_id }) => comment_id,
          knownIds: isReadToEnd ? get().comments.map(({ comment_id }) => comment_id) : undefined,
          find: async (arrived, options) => {
            const matches = arrived.filter(
              (comment) =>
                comment.content === content &&
                (comment.parent_comment_id || undefined) === parent_comment_id,
            );
            const oldest = matches.at(-1);
            if (!oldest) return null;
            // A comment from the user's own list may belong to another post, because that list
            // doesn't name the posts. So this looks for the comment in this post's list.
            const { comments } = await fetchComments(oldest.created_at - 1, Infinity, options);
            return comments.find(({ comment_id }) =>
              matches.some((comment) => comment.comment_id === comment_id),
            );
          },
        }),
      },
    );

  return {
    store,
    open: () => {
      set({ isLoadingPost: true, isLoadingComments: true });
      void Promise.all([readPost(), reloadComments()]);
    },
    /** Makes the page ignore the responses of pending reloads. */
    close: () => {
      for (const invalidate of [invalidatePostReads, invalidateCommentReads, invalidateRenewals]) {
        invalidate();
      }
    },
    refresh: () => Promise.all([readPost(), reloadComments()]),
    loadMore: () => {
      if (get().isLoadingComments || !get().hasMore) return;
      set({ isLoadingComments: true });
      void readComments({}, cursor);
    },
    offerMore: () => set({ hasMore: true }),
    renew: () => void renew(),
    showVote: (result: VoteResult) => {
      const nickname = useGlobalAuthStore.getState().authData?.user.nickname;
      patchPost((post) => applyVote(post, result, nickname));
      void renew();
    },
    /**
     * Applies reported changes to this post, including a like that took effect long after its
     * response was lost. Also reloads the comments if their number has changed, because the user may
     * have reopened the page while a comment was being sent.
     */
    applyChange: (change: PostChange) => {
      const { post } = get();
      if (change.postId !== postId || !post || change.post === post) return;
      set({ post: change.post && { ...post, ...change.post } });
      if (change.post && change.post.comment_count !== post.comment_count) void renew();
    },
    removeBlocked: (commentId: string) => {
      forget(commentId);
      if (isReadingComments) void renew();
    },

    /**
     * Returns the new comment, or null if the server neither returns nor lists it. The typed text
     * is kept until the server has accepted it.
     */
    send: async (mayPublish: () => Promise<boolean>): Promise<CommentRecord | null> => {
      let sent: CommentRecord | null = null;
      await commentDrafts.sendOnce(postId, async () => {
        const { text, replyingTo } = commentDrafts.read(postId);
        const content = trimText(text);
        const caller = readCaller();
        if (!content || !(await mayPublish())) return false;
        try {
          assertCallerPresent(caller, useGlobalAuthStore.getState().authData);
          sent = await publish(content, replyingTo?.comment_id);
        } catch (error) {
          showFailure(error, (reason) => `发表评论失败：${reason}`);
          showSignedOut(error, '发表评论失败');
          if (!isSignedOutError(error)) void renew();
          return false;
        }
        if (sent?.comment_id) {
          sentIds.add(sent.comment_id);
          set({ comments: withoutDuplicates([...get().comments, sent]) });
          patchPost(({ comment_count }) => ({ comment_count: comment_count + 1 }));
        }
        void renew();
        return true;
      });
      return sent;
    },

    remove: async (commentId: string): Promise<void> => {
      const comment = get().comments.find(({ comment_id }) => comment_id === commentId);
      if (!comment) return;
      try {
        await deleteComment(comment, '删除评论失败');
      } catch (error) {
        showTapFailure(error, '删除评论失败');
        void renew();
        return;
      }
      message.success('评论已删除');
      forget(commentId);
      patchPost(({ comment_count }) => ({ comment_count: Math.max(0, comment_count - 1) }));
      void renew();
    },
  };
}

function withoutDuplicates(comments: CommentRecord[]): CommentRecord[] {
  const ids = new Set<string>();
  return comments.filter(({ comment_id }) => !ids.has(comment_id) && ids.add(comment_id));
}
