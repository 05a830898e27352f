import { createStore } from 'zustand';
import { combine } from 'zustand/middleware';
import { showFailure, showSignedOut } from '@/platform/server/showFailure';
import { LoginGate, LoginGateEntry } from '@/platform/session/LoginGate';
import { ForumEntityType } from '@/shared/social/moderation';
import type { WorkComment } from '@/shared/works/records';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { useReportDialogStore } from '@/ui/overlays/report/useReportDialogStore';
import { message } from '@/ui/overlays/toast/message';
import { apiWorksCommentsDelete } from './api';
import { type CommentDraft, commentDrafts } from './commentDrafts';
import { addSent, countComment, findComment, patchComment, removeComment } from './commentTree';
import { createCommentPaging, type PagedComments } from './createCommentPaging';
import { createLikeToggle } from './createLikeToggle';
import { readComment } from './readComment';
import { sendComment } from './sendComment';

/** The part of the page that the comments store uses. */
export type CommentsPage = {
  commentCount: number;
  onCommentCountChange: (count: number) => void;
  focusComposer: () => void;
  scrollToComment: (commentId: string) => void;
};

type CommentsState = PagedComments & { submitting: boolean };

export const INITIAL_COMMENTS: CommentsState = {
  roots: [],
  hasMoreRoots: false,
  threads: new Map(),
  initialLoading: false,
  failure: undefined,
  loadingMoreRoots: false,
  submitting: false,
};

/** Creates a store with one work's comments and all actions on them. */
export function createCommentsStore(userId: string, getPage: () => CommentsPage) {
  return createStore(
    combine(INITIAL_COMMENTS, (set, get) => createActions(userId, getPage, set, get)),
  );
}

function createActions(
  userId: string,
  getPage: () => CommentsPage,
  set: (changes: Partial<CommentsState>) => void,
  get: () => CommentsState,
) {
  const deletedIds = new Set<string>();
  const paging = createCommentPaging(userId, deletedIds, get, set);

  const changeCount = (difference: number) => {
    const { commentCount, onCommentCountChange } = getPage();
    if (difference !== 0) onCommentCountChange(Math.max(0, commentCount + difference));
  };

  /**
   * A reply target chosen while a comment is being sent. It applies only after the send succeeds,
   * because the composer keeps the comment and its own target until then.
   */
  let nextTarget: Pick<CommentDraft, 'replyingTo'> | undefined;

  /**
   * Reads the draft after the sign-in that the tap may have opened, because a different user may
   * have signed in.
   */
  const send = async () => {
    const { text, replyingTo } = commentDrafts.read(userId);
    const content = text.trim();
    if (get().submitting || !content) return;
    set({ submitting: true });
    nextTarget = undefined;
    let created: WorkComment | null;
    try {
      created = await sendComment({ userId, content, replyingTo }, get());
    } catch (error) {
      set({ submitting: false });
      showFailure(error, '发送失败');
      showSignedOut(error, '发送失败');
      return;
    }
    set({ submitting: false });
    if (!created) {
      message.error('发送失败');
      return;
    }

    set(addSent(get(), created));
    changeCount(countComment(created));
    // Keeps the draft if the user has started another comment in the meantime.
    if (commentDrafts.read(userId).text.trim() === content) commentDrafts.clear(userId);
    if (nextTarget) commentDrafts.write(userId, nextTarget);
    if (created.root_comment_id) await paging.handleExpandReplies(created.root_comment_id);
    // A list that is still loading may not contain the new comment, so it is reloaded.
    else if (get().initialLoading) await paging.reload();
    getPage().scrollToComment(created.comment_id);
  };

  const remove = async (comment: WorkComment) => {
    await apiWorksCommentsDelete(
      { bodyParams: { commentId: comment.comment_id } },
      { isDone: async (options) => !(await readComment(userId, comment, options)) },
    );
    deletedIds.add(comment.comment_id);
    const removed = findComment(get(), comment.comment_id) ?? comment;
    set(removeComment(get(), removed));
    changeCount(-countComment(removed));
    const target = commentDrafts.read(userId).replyingTo;
    if (target && [target.comment_id, target.root_comment_id].includes(removed.comment_id)) {
      commentDrafts.write(userId, { replyingTo: undefined });
    }
  };

  const toggleLike = createLikeToggle(userId, (commentId, { is_liked, like_count }) =>
    set(patchComment(get(), commentId, () => ({ is_liked, like_count }))),
  );

  const startComment = (replyingTo?: WorkComment) => {
    if (get().submitting) {
      nextTarget = { replyingTo };
    } else {
      commentDrafts.clear(userId);
      commentDrafts.write(userId, { replyingTo });
    }
    requestAnimationFrame(() => getPage().focusComposer());
  };

  return {
    ...paging,
    handleLike: (comment: WorkComment) => {
      const find = () => findComment(get(), comment.comment_id) ?? comment;
      const { is_liked } = find();
      // The comments reload during a guest's sign-in and may then show an earlier like.
      whenSignedIn(async () => {
        if (find().is_liked !== is_liked) return;
        await toggleLike(find());
        // A list that is still loading may not contain the like, so it is reloaded. It doesn't include
        // replies, and a reload would close the thread in which the user has just liked one.
        if (!comment.root_comment_id && get().initialLoading) await paging.reload();
      });
    },
    handleReply: (comment: WorkComment) => whenSignedIn(() => startComment(comment)),
    handleParticipate: () => whenSignedIn(() => startComment()),
    handleCancelReply: () => commentDrafts.write(userId, { replyingTo: undefined }),
    setDraft: (text: string) => commentDrafts.write(userId, { text }),
    handleSubmit: () => whenSignedIn(send),
    handleReport: ({ comment_id }: WorkComment) =>
      whenSignedIn(() =>
        useReportDialogStore.getState().showDialog(ForumEntityType.WORK_COMMENT, comment_id),
      ),
    handleDelete: (comment: WorkComment) =>
      whenSignedIn(() =>
        dialog.confirm({
          title: '删除评论',
          content: '确定删除这条评论吗？',
          destructiveConfirm: true,
          onConfirm: () => remove(comment),
        }),
      ),
  };
}

function whenSignedIn(action: () => unknown): void {
  LoginGate.ensure({ entry: LoginGateEntry.WorkComment, onSuccess: action });
}
