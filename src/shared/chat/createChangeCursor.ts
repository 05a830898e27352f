import type { ServerChatMessage } from './message-list';

/** The cursor for requesting a session's messages from the start. */
export const BEFORE_ALL_MESSAGES = 1;
/** How much later than its timestamp a change may become visible on the server. */
const MAX_CHANGE_DELAY_MS = 2000;

type Row = Pick<ServerChatMessage, 'created_at' | 'updated_at'> & {
  content: { messageId: string };
};

/**
 * Tracks the time after which the next poll requests changes. This isn't simply the newest time in
 * the message list, because a message that was just recalled may have a newer time than messages
 * that haven't loaded yet.
 */
export function createChangeCursor(latestPage: readonly Row[]) {
  const timeById = new Map<string, number>();
  let newestTime = 0;
  let after = BEFORE_ALL_MESSAGES;
  /**
   * The value of `newestTime` at the last `moveBack`. The next `moveBack` sets the cursor to
   * shortly before this time.
   */
  let previousNewestTime = Number.POSITIVE_INFINITY;

  const recordRows = (rows: readonly Row[]) => {
    let hasChanges = false;
    let last = 0;
    for (const { content, created_at, updated_at } of rows) {
      const time = Math.max(created_at, updated_at);
      if (time > (timeById.get(content.messageId) ?? 0)) {
        hasChanges = true;
        timeById.set(content.messageId, time);
      }
      last = Math.max(last, time);
    }
    newestTime = Math.max(newestTime, last);
    return { hasChanges, last };
  };
  const moveBack = () => {
    after = Math.max(
      BEFORE_ALL_MESSAGES,
      Math.min(previousNewestTime, newestTime) - MAX_CHANGE_DELAY_MS,
    );
    previousNewestTime = newestTime;
  };

  recordRows(latestPage);
  moveBack();
  return {
    /** The time after which changes are requested. */
    get after() {
      return after;
    },
    /**
     * Records a page and returns whether more changes may be waiting. That is the case if the page
     * contained new changes or ended before the newest known change.
     */
    recordPage(page: readonly Row[]): boolean {
      const { hasChanges, last } = recordRows(page);
      if (page.length === 0) {
        moveBack();
        return false;
      }
      const isMoreWaiting = hasChanges || last < newestTime;
      // A page may end between messages with the same timestamp, so the next request includes that
      // timestamp again.
      const overlapping = last - 1;
      after = isMoreWaiting && overlapping > after ? overlapping : last;
      return isMoreWaiting;
    },
  };
}
