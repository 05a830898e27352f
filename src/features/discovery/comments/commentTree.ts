import { ModerationStatus } from '@/shared/social/moderation';
import type { WorkComment } from '@/shared/works/records';
import type { CommentTree, HeldComment, WorkCommentThread } from './types';

/** A page of the server as it is taken over. */
export type LoadedComments = { comments: WorkComment[]; hasMore: boolean };

const NO_THREAD: WorkCommentThread = { replies: [], expanded: false };

const isApproved = (comment: WorkComment) =>
  comment.moderation_status === ModerationStatus.APPROVED;

const isFromServer = (comment: HeldComment) => !comment.$justSent;

/** Paging goes on after the last comment that the server's pages have brought. */
export function nextCursor(comments: readonly HeldComment[]): number | undefined {
  return comments.findLast(isFromServer)?.created_at;
}

/** What a comment adds to the number of comments that the work's page shows. */
export function countComment(comment: WorkComment): number {
  if (!isApproved(comment)) return 0;
  return comment.root_comment_id ? 1 : 1 + comment.reply_count;
}

const listAll = ({ roots, threads }: CommentTree): HeldComment[] => [
  ...roots,
  ...[...threads.values()].flatMap((thread) => thread.replies),
];

export function findComment(tree: CommentTree, commentId: string): WorkComment | undefined {
  return listAll(tree).find((comment) => comment.comment_id === commentId);
}

/** When the newest comment held was written, by the server's clock. */
export function readNewestTime(tree: CommentTree): number {
  return Math.max(0, ...listAll(tree).map((comment) => comment.created_at));
}

/** The comments on the work, or the replies to a root, where the newest ones are among them. */
export function readNewest(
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

export function replaceRoots({ comments, hasMore }: LoadedComments): CommentTree {
  return { roots: comments, hasMoreRoots: hasMore, threads: new Map() };
}

/** The newest comments as they are by now; what is held beyond them stays, as do open replies. */
export function renewRoots(tree: CommentTree, page: LoadedComments): CommentTree {
  const arrived = new Map(page.comments.map((comment) => [comment.comment_id, comment]));
  const last = tree.roots.findLastIndex(({ comment_id }) => arrived.has(comment_id));
  if (last < 0) return replaceRoots(page); // others may lie between these and those held
  const older = page.hasMore ? tree.roots.slice(last + 1) : [];
  const threads = new Map(tree.threads);
  for (const { comment_id, reply_count } of tree.roots) {
    const thread = threads.get(comment_id);
    const hasNews = (arrived.get(comment_id)?.reply_count ?? 0) > reply_count;
    if (thread && hasNews) threads.set(comment_id, { ...thread, hasMore: true });
  }
  return {
    roots: [...page.comments, ...older],
    hasMoreRoots: older.length > 0 ? tree.hasMoreRoots : page.hasMore,
    threads,
  };
}

export function addRoots({ roots, threads }: CommentTree, page: LoadedComments): CommentTree {
  return { roots: joinPage(roots, page), hasMoreRoots: page.hasMore, threads };
}

export function addReplies(tree: CommentTree, rootId: string, page: LoadedComments): CommentTree {
  const { replies } = tree.threads.get(rootId) ?? NO_THREAD;
  return patchThread(tree, rootId, {
    replies: joinPage(replies, page),
    hasMore: page.hasMore,
    loading: false,
  });
}

/** The server's copy of a comment takes the place of the one held; what was just sent stays last. */
function joinPage(held: HeldComment[], { comments }: LoadedComments): HeldComment[] {
  const arrived = new Set(comments.map((comment) => comment.comment_id));
  const kept = held.filter((comment) => !arrived.has(comment.comment_id));
  const end = kept.findLastIndex(isFromServer) + 1;
  return [...kept.slice(0, end), ...comments, ...kept.slice(end)];
}

export function patchThread(
  tree: CommentTree,
  rootId: string,
  changes: Partial<WorkCommentThread>,
): CommentTree {
  const thread = { ...NO_THREAD, ...tree.threads.get(rootId), ...changes };
  return { ...tree, threads: new Map(tree.threads).set(rootId, thread) };
}

/** Changes every copy of a comment. */
export function patchComment(
  tree: CommentTree,
  commentId: string,
  change: (comment: WorkComment) => Partial<WorkComment>,
): CommentTree {
  const patch = (comments: HeldComment[]) =>
    comments.map((comment) =>
      comment.comment_id === commentId ? { ...comment, ...change(comment) } : comment,
    );
  const threads = [...tree.threads].map(
    ([rootId, thread]) => [rootId, { ...thread, replies: patch(thread.replies) }] as const,
  );
  return { ...tree, roots: patch(tree.roots), threads: new Map(threads) };
}

/** A root comment goes first, a reply goes last below its root, which opens. */
export function addSent(tree: CommentTree, created: WorkComment): CommentTree {
  // A list that was asked for meanwhile may have brought it.
  if (findComment(tree, created.comment_id)) return tree;
  const sent: HeldComment = { ...created, $justSent: true };
  const rootId = sent.root_comment_id;
  if (!rootId) return { ...tree, roots: [sent, ...tree.roots] };

  const counted = patchComment(tree, rootId, ({ reply_count }) =>
    isApproved(sent) ? { reply_count: reply_count + 1 } : { has_my_unapproved_replies: true },
  );
  const { replies } = tree.threads.get(rootId) ?? NO_THREAD;
  return patchThread(counted, rootId, { expanded: true, replies: [...replies, sent] });
}

export function removeComment(tree: CommentTree, removed: WorkComment): CommentTree {
  const isKept = (comment: WorkComment) => comment.comment_id !== removed.comment_id;
  const rootId = removed.root_comment_id;
  if (!rootId) {
    const threads = new Map(tree.threads);
    threads.delete(removed.comment_id);
    return { ...tree, roots: tree.roots.filter(isKept), threads };
  }

  const replies = (tree.threads.get(rootId) ?? NO_THREAD).replies.filter(isKept);
  const counted = patchComment(tree, rootId, ({ reply_count }) =>
    isApproved(removed)
      ? { reply_count: reply_count - 1 }
      : {
          has_my_unapproved_replies: replies.some((reply) => reply.is_mine && !isApproved(reply)),
        },
  );
  return patchThread(counted, rootId, { replies });
}
