import { createStore } from 'zustand';
import { combine } from 'zustand/middleware';
import { ApiClientError } from '@/platform/server/ApiClientError';
import { showUnreported } from '@/platform/server/showUnreported';
import { LoginGate, LoginGateEntry } from '@/platform/session/LoginGate';
import { ForumEntityType } from '@/shared/social/moderation';
import type { WorkComment } from '@/shared/works/records';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { useReportDialogStore } from '@/ui/overlays/report/useReportDialogStore';
import { message } from '@/ui/overlays/toast/message';
import { apiWorksCommentsCreate, apiWorksCommentsDelete } from './api';
import { addSent, countComment, findComment, patchComment, removeComment } from './commentTree';
import { createCommentPaging, type PagedComments } from './createCommentPaging';
import { createLikeToggle } from './createLikeToggle';

/** What the comments take from the page that shows them. */
export type CommentsPage = {
  commentCount: number;
  onCommentCountChange: (count: number) => void;
  focusComposer: () => void;
};

type CommentsState = PagedComments & {
  replyingTo?: WorkComment;
  draft: string;
  submitting: boolean;
};

const NOTHING_YET: CommentsState = {
  roots: [],
  hasMoreRoots: false,
  threads: new Map(),
  initialLoading: false,
  loadingMoreRoots: false,
  draft: '',
  submitting: false,
};

/** The comments of one work and everything that can be done with them. */
export function createCommentsStore(userId: string, getPage: () => CommentsPage) {
  return createStore(combine(NOTHING_YET, (set, get) => createActions(userId, getPage, set, get)));
}

function createActions(
  userId: string,
  getPage: () => CommentsPage,
  set: (changes: Partial<CommentsState>) => void,
  get: () => CommentsState,
) {
  const paging = createCommentPaging(userId, get, set);

  const changeCount = (difference: number) => {
    const { commentCount, onCommentCountChange } = getPage();
    if (difference !== 0) onCommentCountChange(Math.max(0, commentCount + difference));
  };

  const send = async (content: string) => {
    const { submitting, replyingTo } = get();
    if (submitting) return;
    set({ submitting: true });
    const replyToCommentId = replyingTo?.comment_id;
    const created = await apiWorksCommentsCreate({
      bodyParams: { userId, content, replyToCommentId },
    }).catch(showSendFailure);
    set({ submitting: false });
    if (!created) return;

    set(addSent(get(), created));
    changeCount(countComment(created));
    // Another comment may have been begun meanwhile.
    if (get().draft.trim() === content) set({ draft: '', replyingTo: undefined });
    // A list asked for before the comment was sent need not hold it.
    if (get().initialLoading) void paging.reload();
    else if (created.root_comment_id) void paging.handleExpandReplies(created.root_comment_id);
  };

  const remove = async (comment: WorkComment) => {
    await apiWorksCommentsDelete({ bodyParams: { commentId: comment.comment_id } });
    const removed = findComment(get(), comment.comment_id) ?? comment;
    set(removeComment(get(), removed));
    changeCount(-countComment(removed));
    const target = get().replyingTo;
    if (target && [target.comment_id, target.root_comment_id].includes(removed.comment_id)) {
      set({ replyingTo: undefined });
    }
  };

  const toggleLike = createLikeToggle((commentId, likeState) =>
    set(patchComment(get(), commentId, () => likeState)),
  );

  const write = (replyingTo?: WorkComment) => {
    set({ replyingTo, draft: '' });
    requestAnimationFrame(() => getPage().focusComposer());
  };

  return {
    ...paging,
    handleLike: (comment: WorkComment) =>
      whenSignedIn(() => toggleLike(findComment(get(), comment.comment_id) ?? comment)),
    handleReply: (comment: WorkComment) => whenSignedIn(() => write(comment)),
    handleParticipate: () => whenSignedIn(() => write()),
    handleCancelReply: () => set({ replyingTo: undefined }),
    setDraft: (draft: string) => set({ draft }),
    handleSubmit: (content: string) => whenSignedIn(() => send(content)),
    handleReport: ({ comment_id }: WorkComment) =>
      whenSignedIn(() =>
        useReportDialogStore.getState().showDialog(ForumEntityType.WORK_COMMENT, comment_id),
      ),
    handleDelete: (comment: WorkComment) =>
      whenSignedIn(() =>
        dialog.confirm({
          title: '删除评论',
          content: '确定删除这条评论吗？',
          onConfirm: () => remove(comment),
        }),
      ),
  };
}

function whenSignedIn(action: () => unknown): void {
  LoginGate.ensure({ entry: LoginGateEntry.WorkComment, onSuccess: action });
}

function showSendFailure(error: unknown): void {
  // The server client says nothing when a session has run out, but here a text is at stake.
  if (ApiClientError.isApiClientError(error) && error.signedOut) message.error('发送失败');
  else showUnreported(error, '发送失败');
}
