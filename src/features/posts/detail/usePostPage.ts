import { useNavigation } from 'expo-router';
import { useEffect, useMemo, useRef, useState } from 'react';
import { useStore } from 'zustand';
import { usePageClosed } from '@/ui/hooks/usePageClosed';
import { useReturn } from '@/ui/hooks/useReturn';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { SCROLL_DELAY_MS } from '../comment-bar/useScrollIntoView';
import { useEulaAgreement } from '../compose/useEulaAgreement';
import { usePostChanges } from '../postChanges';
import { buildCommentTree } from './buildCommentTree';
import { focusCommentInput } from './CommentInput';
import type { CommentTreeHandle } from './CommentTree';
import { commentDrafts } from './commentDrafts';
import { createPostPage } from './createPostPage';

/** After this time, "load more" reappears below the last comment, because there may be new ones. */
const OFFER_MORE_AFTER_MS = 600_000;

type PostPageOptions = { postId: string; commentId?: string; sort?: string };

export function usePostPage({ postId, commentId, sort }: PostPageOptions) {
  const navigation = useNavigation();
  const mayPublish = useEulaAgreement();
  const [page] = useState(() => createPostPage({ postId, sort }));
  const state = useStore(page.store);
  const { post, comments, hasMore, isLoadingComments } = state;
  const tree = useMemo(() => buildCommentTree(comments), [comments]);
  const treeRef = useRef<CommentTreeHandle>(null);

  useEffect(() => {
    page.open();
    return page.close;
  }, []);
  usePageClosed(() => {
    // A reply without text isn't continued on the next visit.
    if (!commentDrafts.read(postId).text) commentDrafts.clear(postId);
  });

  useReturn(page.renew);
  usePostChanges((change) => {
    // While this page is in front, it ignores the deletion of its post, because the page then
    // closes anyway.
    if (change.post || !navigation.isFocused()) page.applyChange(change);
  });

  const isEmpty = comments.length === 0;
  useEffect(() => {
    if (hasMore || isEmpty) return;
    const timer = setTimeout(page.offerMore, OFFER_MORE_AFTER_MS);
    return () => clearTimeout(timer);
  }, [hasMore, isEmpty]);

  const scrollTo = (id: string) =>
    setTimeout(() => treeRef.current?.scrollToComment(id), SCROLL_DELAY_MS);

  // Scrolls once to each comment that a notification leads to, as soon as it has loaded.
  const handledCommentId = useRef<string>(undefined);
  const targetComment = post && comments.find(({ comment_id }) => String(comment_id) === commentId);
  useEffect(() => {
    if (!targetComment || handledCommentId.current === commentId) return;
    handledCommentId.current = commentId;
    scrollTo(targetComment.comment_id);
  }, [targetComment?.comment_id]);
  useEffect(() => {
    // Once the user loads more comments, the page no longer scrolls to the notification's comment.
    if (isLoadingComments && !isEmpty) handledCommentId.current = commentId;
  }, [isLoadingComments]);

  const send = async () => {
    const sent = await page.send(mayPublish);
    if (sent) scrollTo(sent.comment_id);
  };

  const [actions] = useState(() => ({
    onReply: (comment: (typeof comments)[number]) => focusCommentInput(postId, comment),
    onDelete: (id: string) =>
      dialog.confirm({
        title: '确定要删除这条评论吗？',
        destructiveConfirm: true,
        onConfirm: () => page.remove(id),
      }),
    onBlockSuccess: ({ related }: { related: { id: string } }) => page.removeBlocked(related.id),
  }));
  return { ...state, page, tree, treeRef, actions, send, isFocused: () => navigation.isFocused() };
}
