import type { ServerChatMessage } from './message-list';

/** Before all messages. */
export const BEGINNING = 1;
/** A change may show on the server later than its time says. */
const LATE_CHANGE_MS = 2000;

type Row = Pick<ServerChatMessage, 'created_at' | 'updated_at'> & {
  content: { messageId: string };
};

/**
 * Where the next request for news begins, whatever the size of the server's pages. The rows of a
 * list cannot tell: a recall of one's own, or one that the history brings, is often newer than
 * messages that are still to come.
 */
export function createNewsCursor(latestPage: readonly Row[]) {
  const seen = new Map<string, number>();
  let newest = 0;
  let after = BEGINNING;
  /** The newest time at the last look back: the next one begins there. */
  let checked = Number.POSITIVE_INFINITY;

  const note = (rows: readonly Row[]) => {
    let hasNews = false;
    let last = 0;
    for (const { content, created_at, updated_at } of rows) {
      const time = Math.max(created_at, updated_at);
      if (time > (seen.get(content.messageId) ?? 0)) {
        hasNews = true;
        seen.set(content.messageId, time);
      }
      last = Math.max(last, time);
    }
    newest = Math.max(newest, last);
    return { hasNews, last };
  };
  const lookBack = () => {
    after = Math.max(BEGINNING, Math.min(checked, newest) - LATE_CHANGE_MS);
    checked = newest;
  };

  note(latestPage);
  lookBack();
  return {
    /** The time after which changes are asked for. */
    get after() {
      return after;
    },
    /** Tells whether more waits: after news there may be, and after rows from further back there is. */
    take(page: readonly Row[]): boolean {
      const { hasNews, last } = note(page);
      if (page.length === 0) {
        lookBack();
        return false;
      }
      const isMoreWaiting = hasNews || last < newest;
      // The border may have cut through messages of one time: it comes again, but never twice.
      const overlapping = last - 1;
      after = isMoreWaiting && overlapping > after ? overlapping : last;
      return isMoreWaiting;
    },
  };
}
