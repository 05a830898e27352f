import { createTypedDrafts } from './createTypedDrafts';

type Sending = {
  /** Names the sending that runs. */
  sending: object | null;
};

/**
 * Typed drafts that are sent from their page. A draft goes out once at a time, also when its page has
 * started afresh meanwhile.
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

    /** What is on its way stays until it has arrived, in case that it has to be sent again. */
    leave: (place: string) => {
      if (!drafts.read(place).sending) drafts.clear(place);
    },

    /** `send` tells whether the draft has arrived and can go. */
    sendOnce: async (place: string, send: () => Promise<boolean>) => {
      if (drafts.read(place).sending) return;
      const sending = {};
      write(place, { sending });
      let isSent = false;
      try {
        isSent = await send();
      } finally {
        // By now another person may be writing here.
        if (drafts.read(place).sending === sending) {
          if (isSent) drafts.clear(place);
          else write(place, { sending: null });
        }
      }
    },
  };
}
