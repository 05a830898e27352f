import { createTypedDrafts, type DraftStorage } from './createTypedDrafts';
import { useGlobalAuthStore } from './useGlobalAuthStore';

type Sending = {
  /** Identifies the send in progress. */
  sending: object | null;
};

/**
 * Creates drafts that are sent from the page on which they are typed. A draft is never sent twice
 * at the same time, even if its page has been closed and opened again.
 */
export function createSendableDrafts<Content extends { text: string }>(
  empty: Content,
  hasContent?: (draft: Content) => boolean,
  storage?: DraftStorage,
) {
  type Draft = Content & Sending;
  const drafts = createTypedDrafts<Draft>({ ...empty, sending: null }, hasContent, storage);
  const write = (draftKey: string, changes: Partial<Content> | Sending) =>
    drafts.write(draftKey, changes as Partial<Draft>);

  return {
    read: drafts.read,
    write: (draftKey: string, changes: Partial<Content>) => write(draftKey, changes),
    useDraft: drafts.useDraft,
    clear: drafts.clear,

    /**
     * Clears the draft when the user closes its page, unless it is being sent and may have to be
     * resent. The end of a session also closes pages, but their drafts stay.
     */
    leave: (draftKey: string) => {
      const { isAuthenticated } = useGlobalAuthStore.getState();
      if (isAuthenticated && !drafts.read(draftKey).sending) drafts.clear(draftKey);
    },

    /** `send` returns whether the server has received the draft, which is then cleared. */
    sendOnce: async (draftKey: string, send: () => Promise<boolean>) => {
      if (drafts.read(draftKey).sending) return;
      const sending = {};
      write(draftKey, { sending });
      let isSent = false;
      try {
        isSent = await send();
      } finally {
        // Another user may have started a draft under this key by now.
        if (drafts.read(draftKey).sending === sending) {
          if (isSent) drafts.clear(draftKey);
          else write(draftKey, { sending: null });
        }
      }
    },
  };
}
