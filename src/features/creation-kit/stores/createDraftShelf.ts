import type { StoreApi } from 'zustand';
import { registerOtherUserReset } from '@/platform/session/userScopedStores';
import { keepForUser, keepSoon } from '@/platform/storage/keepForUser';
import { makeCreationDraftFingerprint } from '@/shared/creation/fingerprint';
import type { CreationDraft } from '@/shared/creation/types';
import { isSameWork } from './isSameWork';
import { flushOpenForms } from './openForms';

/** What both draft stores know of the work that is open in them. */
export type OpenDraft<Draft extends CreationDraft = CreationDraft> = {
  draft: Draft;
  /**
   * Another number after each load, seed and reset. A late answer counts only while the number is
   * still the one that it was asked under.
   */
  opening: number;
  /** Another number for another work; one that is loaded again keeps it. */
  workKey: number;
  /** The draft as last loaded or saved. */
  draftBaselineFingerprint: string;
  /** What the server may hold by now: the drafts of saves that have no answer. */
  draftSentFingerprints: readonly string[];
};

// By the clock: a draft that the device has kept brings the numbers of an earlier run.
let lastNumber = Date.now();

/** Numbers never repeat, in neither store, so that one alone tells what is meant. */
export function nextOpeningNumber(): number {
  lastNumber += 1;
  return lastNumber;
}

export function hasUnsavedChanges({ draft, draftBaselineFingerprint }: OpenDraft): boolean {
  return makeCreationDraftFingerprint(draft) !== draftBaselineFingerprint;
}

type Keeper = (work: OpenDraft) => boolean;
const keepers: Keeper[] = [];

/** For what belongs to a work but lies elsewhere, such as an idea for the AI: its draft waits with it. */
export function registerKeeper(keeper: Keeper): void {
  keepers.push(keeper);
}

const shelves: (() => readonly OpenDraft[])[] = [];

/** Whether a work is open or waits. What belongs to one that is gone is of no use to anybody. */
export function isWorkHeld(workKey: number): boolean {
  return shelves.some((listWorks) => listWorks().some((work) => work.workKey === workKey));
}

/** A save without an answer can still arrive, and put its older text over the saved one. */
const canBeOverwritten = ({ draftBaselineFingerprint, draftSentFingerprints }: OpenDraft) =>
  draftSentFingerprints.some((sent) => sent !== draftBaselineFingerprint);

const isKept = (work: OpenDraft) =>
  hasUnsavedChanges(work) || canBeOverwritten(work) || keepers.some((isNeeded) => isNeeded(work));

export function startOpening<Draft extends CreationDraft>(draft: Draft): OpenDraft<Draft> {
  return {
    draft,
    opening: nextOpeningNumber(),
    workKey: nextOpeningNumber(),
    draftBaselineFingerprint: makeCreationDraftFingerprint(draft),
    draftSentFingerprints: [],
  };
}

/** What both draft stores can do. */
export type DraftActions<Draft extends CreationDraft> = {
  /** Empties the editor and gives up what it held. */
  reset: () => void;
  /** For "create": an unsaved new work is there again; `afresh` begins an empty one. */
  startNew: (options?: { afresh?: boolean }) => void;
  /** A deleted work leaves nothing behind. */
  forget: (workId: string) => void;
  patchDraft: (updater: (draft: Draft) => Draft) => void;
  /**
   * For what comes late: changes the draft of that opening wherever it lies by now. Tells whether it
   * still exists.
   */
  amendDraft: (opening: number, updater: (draft: Draft) => Draft) => boolean;
  /** Undefined once it is neither in the editor nor waiting. */
  findDraft: (opening: number) => Draft | undefined;

  markDraftSent: (sent: Draft) => void;
  /**
   * Saved is what was sent, not what came in meanwhile. The answer names the opening that has asked,
   * which may have left the store by then.
   */
  markDraftSaved: (sent: Draft, opening?: number) => void;
};

type ShelfOptions<State> = {
  /** The kind of work, under which the device keeps the drafts. */
  name: string;
  store: Pick<StoreApi<State>, 'getState' | 'setState' | 'subscribe'>;
  idOf: (state: State) => string | null;
  startEmpty: () => Partial<State>;
};

/**
 * Leaving an editor asks nothing and so may cost nothing: a work with unsaved changes whose place in
 * the store another one takes waits here until it is opened again.
 */
export function createDraftShelf<Draft extends CreationDraft, State extends OpenDraft<Draft>>({
  name,
  store: { getState: get, setState: set, subscribe },
  idOf,
  startEmpty,
}: ShelfOptions<State>) {
  let shelved: State[] = [];
  const listWorks = () => [get(), ...shelved];
  shelves.push(listWorks);

  keepForUser<State>({
    name,
    read: () => {
      const others = shelved.filter(({ workKey }) => workKey !== get().workKey);
      const kept = [...others, get()].filter(isKept);
      return new Map(kept.map((state) => [String(state.workKey), state]));
    },
    restore: (kept) => {
      shelved = [...kept.values(), ...shelved].sort((a, b) => a.workKey - b.workKey);
      // The app may have been started anew right in the editor.
      if (idOf(get()) === null && !isKept(get())) shelf.resume(null);
    },
  });
  subscribe(keepSoon);

  const shelve = () => {
    flushOpenForms();
    const state = get();
    shelved = shelved.filter(({ workKey }) => workKey !== state.workKey);
    if (isKept(state)) shelved.push(state);
  };

  const take = (workId: string | null) => {
    const found = shelved.findLast((state) => idOf(state) === workId);
    shelved = shelved.filter((state) => state !== found);
    return found;
  };

  const reset = () => set(startEmpty());

  const find = (opening: number) => listWorks().find((state) => state.opening === opening);

  const shelf = {
    shelve,

    /** Puts a loaded draft into the store as it is. */
    load(workId: string, loaded: Partial<State>): void {
      const { workKey } = get();
      const isOpen = idOf(get()) === workId;
      if (!isOpen) shelve();
      set({ ...loaded, ...(isOpen && { workKey }) });
    },

    /**
     * Goes on with the unsaved changes of a work, or of a new one, and tells whether there were any.
     * Those that build on another draft than the one saved by now are given up.
     */
    resume(workId: string | null, savedDraft?: Draft): boolean {
      flushOpenForms();
      const state = get();
      const isOpen = idOf(state) === workId;
      if (!isOpen) shelve();
      const held = isOpen && isKept(state) ? state : take(workId);
      if (!held) return false;
      if (!savedDraft) {
        set(held);
        return true;
      }
      const saved = makeCreationDraftFingerprint(savedDraft);
      const known = [held.draftBaselineFingerprint, ...held.draftSentFingerprints];
      if (!known.some((fingerprint) => isSameWork(fingerprint, saved))) return false;
      // Without changes of its own, it takes over how the members of its cast are now.
      const isSaved = isSameWork(makeCreationDraftFingerprint(held.draft), saved);
      const draft = isSaved ? savedDraft : held.draft;
      set({ ...held, draft, draftBaselineFingerprint: saved });
      return true;
    },

    /** Writes down what the server has answered, also for a work that has left the store since. */
    amend(opening: number, change: Partial<State>): void {
      if (get().opening === opening) {
        set(change);
        return;
      }
      shelved = shelved
        .map((state) => (state.opening === opening ? { ...state, ...change } : state))
        .filter(isKept);
      keepSoon();
    },
  };

  const mark = (opening: number, change: Partial<OpenDraft>) =>
    shelf.amend(opening, change as Partial<State>);

  const actions: DraftActions<Draft> = {
    reset,
    startNew: ({ afresh = false } = {}) => {
      if (!afresh && shelf.resume(null)) return;
      shelve();
      reset();
    },
    forget: (workId) => {
      shelved = shelved.filter((state) => idOf(state) !== workId);
      if (idOf(get()) === workId) reset();
    },
    patchDraft: (updater) => set({ draft: updater(get().draft) } as Partial<State>),
    findDraft: (opening) => find(opening)?.draft,
    amendDraft: (opening, updater) => {
      const held = find(opening);
      if (held) shelf.amend(opening, { draft: updater(held.draft) } as Partial<State>);
      return held !== undefined;
    },
    markDraftSent: (sent) => {
      const { opening, draftBaselineFingerprint, draftSentFingerprints: known } = get();
      // Whatever went out before the saved draft has been replaced by it.
      const unanswered = known.slice(known.lastIndexOf(draftBaselineFingerprint) + 1);
      const draftSentFingerprints = [...unanswered, makeCreationDraftFingerprint(sent)];
      mark(opening, { draftSentFingerprints });
    },
    markDraftSaved: (sent, opening = get().opening) =>
      mark(opening, { draftBaselineFingerprint: makeCreationDraftFingerprint(sent) }),
  };

  registerOtherUserReset(() => {
    shelved = [];
    reset();
  });
  return { ...shelf, actions };
}
