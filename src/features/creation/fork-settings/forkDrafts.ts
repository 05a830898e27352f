import { createStore, type StoreApi } from 'zustand';
import { nextOpeningNumber } from '@/features/creation-kit/stores/createDraftShelf';
import { isSameWork } from '@/features/creation-kit/stores/isSameWork';
import { registerOtherUserReset } from '@/platform/session/userScopedStores';
import { keepForUser, keepSoon } from '@/platform/storage/keepForUser';
import { type CharacterDraftPatch, mergeCreationDraftPatch } from '@/shared/creation/draft-patch';
import {
  type CharacterForkSettings,
  type ForkCustomSettingsResponse,
  toCharacterForkDraft,
} from '@/shared/creation/fork-settings';
import type { CharacterDraft } from '@/shared/creation/types';
import { trimText } from '@/shared/util/text';

export type CharacterForkAnswer = ForkCustomSettingsResponse & { settings: CharacterForkSettings };

type ForkDraftState = {
  /** What the server holds; null until it has answered. */
  saved: CharacterForkAnswer | null;
  /** The unsaved edits; null without any. */
  patch: CharacterDraftPatch | null;
  /** What the server may hold by now: the settings of saves that have no answer, oldest first. */
  sent: readonly CharacterForkSettings[];
  /** Another number when the draft is replaced as a whole. */
  opening: number;
};

export type ForkDraftStore = StoreApi<ForkDraftState>;

const startFork = (): ForkDraftState => ({
  saved: null,
  patch: null,
  sent: [],
  opening: nextOpeningNumber(),
});

const forks = new Map<string, ForkDraftStore>();

registerOtherUserReset(() => {
  for (const store of forks.values()) store.setState(startFork());
});

/**
 * The viewer's edits of their copy of a character. They outlive the editor, so that leaving it costs
 * nothing and an answer that comes late still finds its place.
 */
export function getForkDraftStore(forkUserId: string): ForkDraftStore {
  const held = forks.get(forkUserId);
  if (held) return held;
  const store = createStore(startFork);
  store.subscribe(keepSoon);
  forks.set(forkUserId, store);
  return store;
}

export function resolveForkDraft({ saved, patch }: ForkDraftState): CharacterDraft {
  return toCharacterForkDraft({ ...saved?.settings, ...patch } as CharacterForkSettings);
}

export const isSameForkDraft = (one: CharacterForkSettings, other: CharacterForkSettings) =>
  isSameWork(toCharacterForkDraft(one), toCharacterForkDraft(other));

/** Edits stay only over the settings that they were made on. */
export function loadFork(store: ForkDraftStore, answer: CharacterForkAnswer): void {
  const { saved, sent, patch } = store.getState();
  const isAnswer = (settings: CharacterForkSettings) => isSameForkDraft(settings, answer.settings);
  const isUnchanged = saved !== null && isAnswer(saved.settings);
  const isKnown = isUnchanged || sent.some(isAnswer);
  // A save without an answer may have arrived after a newer one, whose text is then unsaved again.
  const edits = patch ?? (isUnchanged ? null : saved?.settings);
  if (edits && isKnown) store.setState({ saved: answer, patch: edits });
  else store.setState({ ...startFork(), saved: answer });
}

keepForUser<ForkDraftState>({
  name: 'fork',
  read: () => {
    const states = [...forks].map(([forkUserId, store]) => [forkUserId, store.getState()] as const);
    return new Map(states.filter(([, { patch }]) => patch !== null));
  },
  restore: (kept) => {
    for (const [forkUserId, { saved, patch, sent }] of kept) {
      const store = getForkDraftStore(forkUserId);
      const now = store.getState();
      if (now.patch) continue;
      // The server has the last word on what is saved, also when it has answered already.
      store.setState({ patch, sent: [...(saved ? [saved.settings] : []), ...sent], saved: null });
      if (now.saved) loadFork(store, now.saved);
    }
  },
});

/** An edit that changes nothing leaves the settings as saved as they were. */
export function patchFork(store: ForkDraftStore, next: CharacterDraftPatch): void {
  const state = store.getState();
  if (!changesDraft(resolveForkDraft(state), next)) return;
  const patch = mergeCreationDraftPatch(state.saved?.settings ?? {}, state.patch ?? {}, next);
  store.setState({ patch });
}

/** Looks only at what the edit names: there is one for every letter. */
function changesDraft(draft: CharacterDraft, edit: CharacterDraftPatch): boolean {
  const { userFields, relationship, profile, ...whole } = edit;
  return (
    differs(draft, whole) ||
    differs(draft.userFields, userFields) ||
    differs(draft.relationship, relationship) ||
    differs(draft.profile, profile)
  );
}

const differs = (held: object | undefined, edit: object = {}) =>
  Object.entries(edit).some(
    ([key, value]) => JSON.stringify(value) !== JSON.stringify(held?.[key as keyof typeof held]),
  );

export function replaceFork(store: ForkDraftStore, settings: CharacterForkSettings): void {
  store.setState({ patch: settings, opening: nextOpeningNumber() });
}

export function markForkSent(store: ForkDraftStore, settings: CharacterForkSettings): void {
  store.setState(({ sent }) => ({ sent: [...sent, settings] }));
}

/** Saved is what was sent; what came in meanwhile stays an edit. */
export function markForkSaved(
  store: ForkDraftStore,
  settings: CharacterForkSettings,
  sentPatch: CharacterDraftPatch | null,
): void {
  const { saved, patch, sent } = store.getState();
  if (!saved) return;
  const nickname = trimText(settings.userFields.nickname) || saved.nickname;
  store.setState({
    saved: { ...saved, settings, nickname },
    patch: patch === sentPatch ? null : patch,
    sent: sent.filter((one) => one !== settings),
  });
}
