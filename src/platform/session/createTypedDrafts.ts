import { createStore, useStore } from 'zustand';
import { keepForUser, keepSoon } from '@/platform/storage/keepForUser';
import type { UserId } from '@/shared/account/session';
import { useGlobalAuthStore } from './useGlobalAuthStore';
import { registerOtherUserReset } from './userScopedStores';

type Kept<Draft> = { draft: Draft; writerId?: UserId };

/**
 * Stores unsent text by the place where it was typed. It outlives its page, an expired session and
 * the sign-in that follows. It is cleared when another user signs in, but a guest's text goes to
 * the user who signs in next.
 */
export function createTypedDrafts<Draft extends { text: string }>(
  empty: Draft,
  /** Whether a draft contains anything that its author would miss. */
  hasContent: (draft: Draft) => boolean = ({ text }) => text !== '',
  /** Keeps the drafts on the device under this name, in case the app is closed. */
  storage?: { name: string; isNeeded: (place: string) => boolean },
) {
  const store = createStore<Record<string, Kept<Draft>>>(() => ({}));
  const select = (place: string) => (kept: Record<string, Kept<Draft>>) =>
    kept[place]?.draft ?? empty;
  const read = (place: string) => select(place)(store.getState());

  registerOtherUserReset(() => {
    const byGuest = Object.entries(store.getState()).filter(
      ([, { writerId }]) => writerId === undefined,
    );
    store.setState(Object.fromEntries(byGuest), true);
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
    keepForUser<Kept<Draft>>({
      name: storage.name,
      read: () =>
        new Map(
          Object.entries(store.getState()).filter(
            ([place, { draft }]) => hasContent(draft) && storage.isNeeded(place),
          ),
        ),
      restore: (kept) => store.setState({ ...Object.fromEntries(kept), ...store.getState() }),
    });
    store.subscribe(keepSoon);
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
