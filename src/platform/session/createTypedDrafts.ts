import { createStore, useStore } from 'zustand';
import { keepForUser, scheduleSave } from '@/platform/storage/keepForUser';
import { useGlobalAuthStore } from './useGlobalAuthStore';
import { registerOtherUserReset } from './userScopedStores';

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
  const store = createStore<Record<string, Draft>>(() => ({}));
  const select = (place: string) => (drafts: Record<string, Draft>) => drafts[place] ?? empty;
  const read = (place: string) => select(place)(store.getState());
  const listDrafts = (isWanted: (place: string) => boolean) =>
    Object.entries(store.getState()).filter(
      ([place, draft]) => hasContent(draft) && isWanted(place),
    );

  /** The places where a guest has started a text. */
  const guestPlaces = new Set<string>();
  registerOtherUserReset(() => {
    const guestDrafts = listDrafts((place) => guestPlaces.has(place));
    store.setState(Object.fromEntries(guestDrafts), true);
  });
  useGlobalAuthStore.subscribe(({ authData }) => {
    if (authData) guestPlaces.clear();
  });

  if (storage) {
    const { name, isNeeded = () => true } = storage;
    /** Restores texts and switches. Files and requests don't outlive the app. */
    const revive = (draft: Draft): Draft => ({
      ...empty,
      ...Object.fromEntries(Object.entries(draft).filter(([, value]) => typeof value !== 'object')),
    });
    keepForUser<Draft>({
      name,
      read: () => new Map(listDrafts(isNeeded)),
      restore: (drafts) => {
        const restored = [...drafts].map(([place, draft]) => [place, revive(draft)]);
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
      if (!hasContent(draft) && !useGlobalAuthStore.getState().authData) guestPlaces.add(place);
      store.setState({ [place]: { ...draft, ...changes } });
    },
    clear: (place: string) => store.setState({ [place]: empty }),
    useDraft: (place: string) => useStore(store, select(place)),
  };
}
