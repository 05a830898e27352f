import { createTypedDrafts } from './createTypedDrafts';

type Sending = {
  /** Identifies the send in progress. */
  sending: object | null;
};

/**
 * Creates typed drafts that are sent from their page. A draft is sent only once at a time, even if
 * its page has been opened again in the meantime.
 */
export function createSendableDrafts<Content extends { text: string }>(
  empty: Content,
  hasContent?: (draft: Content) => boolean,
) {
  type Draft = Content & Sending;
  const drafts = createTypedDrafts<Draft>({ ...empty, sending: null }, hasContent);
  const write = (place: string, changes: Partial<Content> | Sending) =>
    drafts.write(place, changes as Partial<Draft>);

  return {
    read: drafts.read,
    write: (place: string, changes: Partial<Content>) => write(place, changes),
    useDraft: drafts.useDraft,
    clear: drafts.clear,

    /** Clears the draft when its page closes, unless it is being sent and may have to be resent. */
    leave: (place: string) => {
      if (!drafts.read(place).sending) drafts.clear(place);
    },

    /** `send` returns whether the draft has arrived and can be cleared. */
    sendOnce: async (place: string, send: () => Promise<boolean>) => {
      if (drafts.read(place).sending) return;
      const sending = {};
      write(place, { sending });
      let isSent = false;
      try {
        isSent = await send();
      } finally {
        // Another user may be writing here by now.
        if (drafts.read(place).sending === sending) {
          if (isSent) drafts.clear(place);
          else write(place, { sending: null });
        }
      }
    },
  };
}
