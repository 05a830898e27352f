import type { WorkComment } from '@/shared/works/records';

/**
 * `$justSent` marks a comment that was sent from this device, until a page from the server contains
 * it.
 */
export type ListedComment = WorkComment & { $justSent?: true };

export type WorkCommentThread = {
  replies: ListedComment[];
  expanded: boolean;
  loading?: boolean;
  hasMore?: boolean;
};

export type CommentTree = {
  roots: ListedComment[];
  hasMoreRoots: boolean;
  /** Replies by the id of their root comment. */
  threads: ReadonlyMap<string, WorkCommentThread>;
};
