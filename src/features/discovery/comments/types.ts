import type { WorkComment } from '@/shared/works/records';

/** Marks what was sent from here until a page of the server brings it. */
export type HeldComment = WorkComment & { $justSent?: true };

export type WorkCommentThread = {
  replies: HeldComment[];
  expanded: boolean;
  loading?: boolean;
  hasMore?: boolean;
};

export type CommentTree = {
  roots: HeldComment[];
  hasMoreRoots: boolean;
  /** By the root's id. */
  threads: ReadonlyMap<string, WorkCommentThread>;
};
