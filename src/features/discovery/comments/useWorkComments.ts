import { useEffect, useRef, useState } from 'react';
import { useStore } from 'zustand';
import { useNewest } from '@/ui/controls/useNewest';
import { type CommentsPage, createCommentsStore } from './createCommentsStore';
import type { StickyCommentBarHandle } from './StickyCommentBar';

type WorkCommentsOptions = Omit<CommentsPage, 'focusComposer'> & {
  userId: string;
  /** The comments are on screen. */
  enabled: boolean;
};

export type WorkComments = ReturnType<typeof useWorkComments>;

export function useWorkComments({ userId, enabled, ...page }: WorkCommentsOptions) {
  const stickyBarRef = useRef<StickyCommentBarHandle>(null);
  const newestPage = useNewest(page);
  const [store] = useState(() =>
    createCommentsStore(userId, () => ({
      ...newestPage.current,
      focusComposer: () => stickyBarRef.current?.focus(),
    })),
  );
  const comments = useStore(store);
  useEffect(() => {
    if (enabled) void comments.reload();
  }, [enabled]);
  return { ...comments, stickyBarRef };
}
