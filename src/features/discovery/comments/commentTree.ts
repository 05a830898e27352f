import { ModerationStatus } from '@/shared/social/moderation';
import type { WorkComment } from '@/shared/works/records';
import type { CommentTree, ListedComment, WorkCommentThread } from './types';

/** A page of comments from the server, ready to be added to the tree. */
export type LoadedComments = { comments: WorkComment[]; hasMore: boolean };

const EMPTY_THREAD: WorkCommentThread = { replies: [], expanded: false };

const isApproved = (comment: WorkComment) =>
  comment.moderation_status === ModerationStatus.APPROVED;

const isFromServer = (comment: ListedComment) => !comment.$justSent;

/**
 * Returns the cursor for the next page: the time of the last comment that was loaded with a page. A
 * comment that was just sent doesn't count, because comments before it may not have loaded yet.
 */
export function nextCursor(comments: readonly ListedComment[]): number | undefined {
  return comments.findLast(isFromServer)?.created_at;
}

/** Returns how much a comment contributes to the comment count on the work's page. */
export function countComment(comment: WorkComment): number {
  if (!isApproved(comment)) return 0;
  return comment.root_comment_id ? 1 : 1 + comment.reply_count;
}

const listAll = ({ roots, threads }: CommentTree): ListedComment[] => [
  ...roots,
  ...[...threads.values()].flatMap((thread) => thread.replies),
];

export function findComment(tree: CommentTree, commentId: string): WorkComment | undefined {
  return listAll(tree).find((comment) => comment.comment_id === commentId);
}

/** Returns the server time at which the newest loaded comment was written. */
export function readNewestTime(tree: CommentTree): number {
  return Math.max(0, ...listAll(tree).map((comment) => comment.created_at));
}

/**
 * Returns the loaded root comments, or the loaded replies if `rootId` is set. Returns undefined if
 * the newest of them may not have loaded yet.
 */
export function readListWithNewest(
  { roots, threads }: CommentTree,
  rootId: string | undefined,
): readonly WorkComment[] | undefined {
  if (!rootId) return roots.some(isFromServer) ? roots : undefined;
  const thread = threads.get(rootId);
  return thread?.hasMore === false ? thread.replies : undefined;
}

export function hasLoadedReplies({ threads }: CommentTree, rootId: string): boolean {
  return threads.get(rootId)?.replies.some(isFromServer) ?? false;
}

function replaceRoots({ comments, hasMore }: LoadedComments): CommentTree {
  return { roots: comments, hasMoreRoots: hasMore, threads: new Map() };
}

/** Merges a reloaded first page into the list, or replaces the list if the two don't overlap. */
export function refreshRoots(tree: CommentTree, page: LoadedComments): CommentTree {
  const pageById = new Map(page.comments.map((comment) => [comment.comment_id, comment]));
  const last = tree.roots.findLastIndex(({ comment_id }) => pageById.has(comment_id));
  // Comments between the two lists may be missing, even if both contain one that was just sent.
  if (last < 0 || (page.hasMore && tree.roots[last]?.$justSent)) return replaceRoots(page);
  const older = page.hasMore ? tree.roots.slice(last + 1) : [];
  const threads = new Map(tree.threads);
  for (const { comment_id, reply_count } of tree.roots) {
    const thread = threads.get(comment_id);
    const hasNewReplies = (pageById.get(comment_id)?.reply_count ?? 0) > reply_count;
    if (thread && hasNewReplies) threads.set(comment_id, { ...thread, hasMore: true });
  }
  return {
    roots: [...page.comments, ...older],
    hasMoreRoots: older.length > 0 ? tree.hasMoreRoots : page.hasMore,
    threads,
  };
}

/** Counts replies that were sent after the list with their root comments was requested. */
export function countLoadedReplies({ threads }: CommentTree, roots: WorkComment[]): WorkComment[] {
  return roots.map((root) => {
    const loaded = threads.get(root.comment_id)?.replies.filter(isApproved) ?? [];
    return { ...root, reply_count: Math.max(root.reply_count, loaded.length) };
  });
}

export function addRoots({ roots, threads }: CommentTree, page: LoadedComments): CommentTree {
  return { roots: joinPage(roots, page), hasMoreRoots: page.hasMore, threads };
}

export function addReplies(tree: CommentTree, rootId: string, page: LoadedComments): CommentTree {
  const { replies } = tree.threads.get(rootId) ?? EMPTY_THREAD;
  return patchThread(tree, rootId, {
    replies: joinPage(replies, page),
    hasMore: page.hasMore,
    loading: false,
  });
}

/**
 * Adds a page after the loaded comments, but before replies that were just sent. A comment in the
 * page replaces its loaded copy.
 */
function joinPage(loaded: ListedComment[], { comments }: LoadedComments): ListedComment[] {
  const pageIds = new Set(comments.map((comment) => comment.comment_id));
  const others = loaded.filter((comment) => !pageIds.has(comment.comment_id));
  const end = others.findLastIndex(isFromServer) + 1;
  return [...others.slice(0, end), ...comments, ...others.slice(end)];
}

export function patchThread(
  tree: CommentTree,
  rootId: string,
  changes: Partial<WorkCommentThread>,
): CommentTree {
  const thread = { ...EMPTY_THREAD, ...tree.threads.get(rootId), ...changes };
  return { ...tree, threads: new Map(tree.threads).set(rootId, thread) };
}

export function patchComment(
  tree: CommentTree,
  commentId: string,
  change: (comment: WorkComment) => Partial<WorkComment>,
): CommentTree {
  const patch = (comments: ListedComment[]) =>
    comments.map((comment) =>
      comment.comment_id === commentId ? { ...comment, ...change(comment) } : comment,
    );
  const threads = [...tree.threads].map(
    ([rootId, thread]) => [rootId, { ...thread, replies: patch(thread.replies) }] as const,
  );
  return { ...tree, roots: patch(tree.roots), threads: new Map(threads) };
}

/**
 * Adds a new root comment at the top, or a new reply at the end of its thread, which then expands.
 */
export function addSent(tree: CommentTree, created: WorkComment): CommentTree {
  // A list that was requested in the meantime may already contain the comment.
  if (findComment(tree, created.comment_id)) return tree;
  const sent: ListedComment = { ...created, $justSent: true };
  const rootId = sent.root_comment_id;
  if (!rootId) return { ...tree, roots: [sent, ...tree.roots] };

  const updatedTree = patchComment(tree, rootId, ({ reply_count }) =>
    isApproved(sent) ? { reply_count: reply_count + 1 } : { has_my_unapproved_replies: true },
  );
  const { replies } = tree.threads.get(rootId) ?? EMPTY_THREAD;
  return patchThread(updatedTree, rootId, { expanded: true, replies: [...replies, sent] });
}

export function removeComment(tree: CommentTree, removed: WorkComment): CommentTree {
  const isKept = (comment: WorkComment) => comment.comment_id !== removed.comment_id;
  const rootId = removed.root_comment_id;
  if (!rootId) {
    const threads = new Map(tree.threads);
    threads.delete(removed.comment_id);
    return { ...tree, roots: tree.roots.filter(isKept), threads };
  }

  const replies = (tree.threads.get(rootId) ?? EMPTY_THREAD).replies.filter(isKept);
  const updatedTree = patchComment(tree, rootId, ({ reply_count }) =>
    isApproved(removed)
      ? { reply_count: reply_count - 1 }
      : {
          has_my_unapproved_replies: replies.some((reply) => reply.is_mine && !isApproved(reply)),
        },
  );
  return patchThread(updatedTree, rootId, { replies });
}
