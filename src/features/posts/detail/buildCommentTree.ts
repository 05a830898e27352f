import type { CommentRecord } from '@/shared/social/comment';

export type CommentTreeNode = CommentRecord & { replies: CommentTreeNode[] };

/** Leaves out a comment whose parent isn't in the list, and all replies below it. */
export function buildCommentTree(comments: readonly CommentRecord[]): CommentTreeNode[] {
  const nodes = new Map(
    comments.map((comment): [string, CommentTreeNode] => [
      comment.comment_id,
      { ...comment, replies: [] },
    ]),
  );
  const roots: CommentTreeNode[] = [];
  for (const node of nodes.values()) {
    if (node.parent_comment_id) nodes.get(node.parent_comment_id)?.replies.push(node);
    else roots.push(node);
  }
  return roots;
}
