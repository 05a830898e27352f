import { showFailure } from '@/platform/server/showFailure';
import { createInvalidator } from '@/shared/util/timing';
import { mayHaveMore } from '@/ui/list/mayHaveMore';
import { apiWorksCommentsGetList } from './api';
import {
  addReplies,
  addRoots,
  countLoadedReplies,
  hasLoadedReplies,
  type LoadedComments,
  nextCursor,
  patchThread,
  refreshRoots,
} from './commentTree';
import type { CommentTree } from './types';

export type PagedComments = CommentTree & {
  initialLoading: boolean;
  /**
   * The error if the first page failed to load. An empty list then doesn't mean that there are no
   * comments.
   */
  failure: unknown;
  loadingMoreRoots: boolean;
};

/** Loads a work's comments and their replies page by page. */
export function createCommentPaging(
  userId: string,
  deletedIds: ReadonlySet<string>,
  get: () => PagedComments,
  set: (changes: Partial<PagedComments>) => void,
) {
  const invalidateEarlier = createInvalidator();
  let isNewestReload = invalidateEarlier();

  /**
   * Loads a page and passes it to `toState`, which receives null if loading fails. Shows the error
   * only if there is a `failureText`. Ignores the response if a reload has started in the meantime.
   */
  const loadPage = async (
    { rootCommentId, cursor }: { rootCommentId?: string; cursor?: number },
    failureText: string | null,
    toState: (page: LoadedComments | null, failure: unknown) => Partial<PagedComments>,
  ) => {
    const isWanted = isNewestReload;
    const params = { userId, rootCommentId, cursor };
    let failure: unknown;
    const options = { silentError: !failureText };
    const page = await apiWorksCommentsGetList({ params }, options).catch((error) => {
      if (isWanted() && failureText) showFailure(error, failureText);
      failure = error;
      return null;
    });
    if (!isWanted()) return;
    set(
      toState(
        page && {
          // Omits comments that the user has deleted since the request.
          comments: page.items.filter((comment) => !deletedIds.has(comment.comment_id)),
          // If a page doesn't advance the cursor, every further page would repeat the same comments.
          hasMore: mayHaveMore(page) && page.items.at(-1)?.created_at !== cursor,
        },
        failure,
      ),
    );
  };

  const reload = async () => {
    isNewestReload = invalidateEarlier();
    // Older comments can't load in the meantime, because they have to continue the new list.
    set({ initialLoading: true, loadingMoreRoots: true, threads: new Map() });
    await loadPage({}, '评论加载失败', (page, failure) => ({
      initialLoading: false,
      loadingMoreRoots: false,
      failure,
      // Keeps the threads that the user has opened in the meantime.
      ...(page && { roots: countLoadedReplies(get(), page.comments), hasMoreRoots: page.hasMore }),
    }));
  };

  return {
    reload,
    /** Refreshes the list when the user returns to the page. */
    renew: async () => {
      const { initialLoading, failure, roots } = get();
      if (initialLoading) return;
      if (failure) return reload();
      // Ignores the response if the comments have changed since the request. Also ignores it while
      // older comments are loading, because they have to continue the current list.
      await loadPage({}, null, (page) =>
        page && get().roots === roots && !get().loadingMoreRoots ? refreshRoots(get(), page) : {},
      );
    },
    handleLoadMoreRoots: async () => {
      const { roots, hasMoreRoots, loadingMoreRoots } = get();
      if (!hasMoreRoots || loadingMoreRoots) return;
      set({ loadingMoreRoots: true });
      await loadPage({ cursor: nextCursor(roots) }, '加载失败', (page) => ({
        loadingMoreRoots: false,
        ...(page && addRoots(get(), page)),
      }));
    },
    handleExpandReplies: async (rootCommentId: string) => {
      const isAlreadyLoading = get().threads.get(rootCommentId)?.loading;
      set(patchThread(get(), rootCommentId, { expanded: true }));
      if (isAlreadyLoading || hasLoadedReplies(get(), rootCommentId)) return;
      set(patchThread(get(), rootCommentId, { loading: true }));
      await loadPage({ rootCommentId }, '加载回复失败', (page) =>
        page
          ? addReplies(get(), rootCommentId, page)
          : patchThread(get(), rootCommentId, { expanded: false, loading: false }),
      );
    },
    handleCollapseReplies: (rootCommentId: string) =>
      set(patchThread(get(), rootCommentId, { expanded: false })),
    handleLoadMoreReplies: async (rootCommentId: string) => {
      const thread = get().threads.get(rootCommentId);
      if (!thread?.hasMore || thread.loading) return;
      set(patchThread(get(), rootCommentId, { loading: true }));
      const cursor = nextCursor(thread.replies);
      await loadPage({ rootCommentId, cursor }, '加载失败', (page) =>
        page
          ? addReplies(get(), rootCommentId, page)
          : patchThread(get(), rootCommentId, { loading: false }),
      );
    },
  };
}
