import { useEffect, useRef, useState } from 'react';
import type { HostInstance } from 'react-native';
import { useStore } from 'zustand';
import { SCROLL_DELAY_MS } from '@/features/posts/comment-bar/useScrollIntoView';
import { registerUserScopedReset } from '@/platform/session/userScopedStores';
import { usePageClosed } from '@/ui/hooks/usePageClosed';
import { useReturn } from '@/ui/hooks/useReturn';
import { commentDrafts } from './commentDrafts';
import { type CommentsPage, createCommentsStore, INITIAL_COMMENTS } from './createCommentsStore';
import type { StickyCommentBarHandle } from './StickyCommentBar';

type WorkCommentsOptions = Omit<CommentsPage, 'focusComposer' | 'scrollToComment'> & {
  userId: string;
  /** Whether the comments are visible. */
  enabled: boolean;
  scrollIntoView: (row: HostInstance) => void;
};

type OpenedComments = { store: ReturnType<typeof createCommentsStore>; page: CommentsPage };

/**
 * Comments by the id of their work. A sign-in replaces the page, and the new page continues with
 * the same store.
 */
const opened = new Map<string, OpenedComments>();

registerUserScopedReset(() => {
  for (const { store } of opened.values()) store.setState(INITIAL_COMMENTS);
});

function openComments(userId: string, page: CommentsPage) {
  const comments: OpenedComments = opened.get(userId) ?? {
    store: createCommentsStore(userId, () => comments.page),
    page,
  };
  comments.page = page;
  opened.set(userId, comments);
  return comments.store;
}

export type WorkComments = ReturnType<typeof useWorkComments>;

export function useWorkComments({ userId, enabled, scrollIntoView, ...page }: WorkCommentsOptions) {
  const stickyBarRef = useRef<StickyCommentBarHandle>(null);
  const focusComposer = () => stickyBarRef.current?.focus();
  const [rows] = useState(() => new Map<string, HostInstance>());
  const [registerRow] = useState(() => (commentId: string, row: HostInstance | null) => {
    if (row) rows.set(commentId, row);
    else rows.delete(commentId);
  });
  const scrollToComment = (commentId: string) =>
    setTimeout(() => {
      const row = rows.get(commentId);
      if (row) scrollIntoView(row);
    }, SCROLL_DELAY_MS);
  const comments = useStore(openComments(userId, { ...page, focusComposer, scrollToComment }));
  const { text: draft, replyingTo } = commentDrafts.useDraft(userId);
  usePageClosed(() => {
    // A reply without text isn't continued on the next visit.
    if (!commentDrafts.read(userId).text) commentDrafts.clear(userId);
  });
  useEffect(() => {
    if (enabled) void comments.reload();
  }, [enabled]);
  useReturn(() => enabled && comments.renew());
  return { ...comments, draft, replyingTo, stickyBarRef, registerRow };
}
