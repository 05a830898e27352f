import { createStore, useStore } from 'zustand';
import { keepForUser, scheduleSave } from '@/platform/storage/keepForUser';
import type { UserId } from '@/shared/account/session';
import { useGlobalAuthStore } from './useGlobalAuthStore';
import { registerOtherUserReset } from './userScopedStores';

type StoredDraft<Draft> = { draft: Draft; writerId?: UserId };

/** Settings for keeping drafts on the device, in case the app is closed. */
export type DraftStorage = { name: string; isNeeded?: (place: string) => boolean };

/**
 * Keeps unsent texts by the place where they were typed, even after the page closes or the session
 * expires. A user's text isn't shown to another user who signs in. A guest's text goes to the user
 * who signs in next.
 */
export function createTypedDrafts<Draft extends { text: string }>(
  empty: Draft,
  /** Whether a draft contains anything that its author would miss. */
  hasContent: (draft: Draft) => boolean = ({ text }) => text !== '',
  storage?: DraftStorage,
) {
  const store = createStore<Record<string, StoredDraft<Draft>>>(() => ({}));
  const select = (place: string) => (drafts: Record<string, StoredDraft<Draft>>) =>
    drafts[place]?.draft ?? empty;
  const read = (place: string) => select(place)(store.getState());

  registerOtherUserReset(() => {
    // A cleared draft has no writer either. It would replace the next user's stored text.
    const guestDrafts = Object.entries(store.getState()).filter(
      ([, { draft, writerId }]) => writerId === undefined && hasContent(draft),
    );
    store.setState(Object.fromEntries(guestDrafts), true);
  });
  useGlobalAuthStore.subscribe(({ authData }, earlier) => {
    const userId = authData?.user.user_id;
    if (userId === undefined || userId === earlier.authData?.user.user_id) return;
    const own = Object.entries(store.getState()).map(([place, { draft, writerId = userId }]) => [
      place,
      { draft, writerId },
    ]);
    store.setState(Object.fromEntries(own), true);
  });

  if (storage) {
    const { name, isNeeded = () => true } = storage;
    /** Restores texts and switches. Files and requests don't outlive the app. */
    const revive = (draft: Draft): Draft => ({
      ...empty,
      ...Object.fromEntries(Object.entries(draft).filter(([, value]) => typeof value !== 'object')),
    });
    keepForUser<StoredDraft<Draft>>({
      name,
      read: () =>
        new Map(
          Object.entries(store.getState()).filter(
            ([place, { draft }]) => hasContent(draft) && isNeeded(place),
          ),
        ),
      restore: (drafts) => {
        const restored = [...drafts].map(([place, { draft, writerId }]) => [
          place,
          { draft: revive(draft), writerId },
        ]);
        store.setState({ ...Object.fromEntries(restored), ...store.getState() });
      },
    });
    store.subscribe(scheduleSave);
  }

  return {
    read,
    write: (place: string, changes: Partial<Draft>) => {
      const draft = read(place);
      // Editing a text doesn't change its owner, even after the owner's session has expired.
      const writerId = hasContent(draft)
        ? store.getState()[place]?.writerId
        : useGlobalAuthStore.getState().authData?.user.user_id;
      store.setState({ [place]: { draft: { ...draft, ...changes }, writerId } });
    },
    clear: (place: string) => store.setState({ [place]: { draft: empty } }),
    useDraft: (place: string) => useStore(store, select(place)),
  };
}
