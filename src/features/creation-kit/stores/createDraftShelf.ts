import type { StoreApi } from 'zustand';
import { registerOtherUserReset } from '@/platform/session/userScopedStores';
import { keepForUser, scheduleSave } from '@/platform/storage/keepForUser';
import type { CharacterDraft, CreationDraft } from '@/shared/creation/types';
import {
  createDraftTexts,
  type DraftTexts,
  discardText,
  type FollowServer,
  fillStoredTexts,
  hasTextBesidesIdea,
  hasUnsavedChanges,
  type MergeOutcome,
  mayArrive,
  mergeSaved,
  replaceText,
  restoreText,
  startSaving,
  startVisit,
} from './draftTexts';
import { getWorkFingerprint } from './isSameText';
import { flushOpenForms, withTypedText } from './openForms';

/** The part of a work's state that all draft stores have in common. */
export type OpenDraft<Draft extends CreationDraft = CreationDraft> = DraftTexts<Draft> & {
  /**
   * Changes when the draft is replaced, for example by a restored text. A response is stale if the
   * number has changed since its request.
   */
  opening: number;
  /** Identifies the work on this device, even before the server has assigned an id. */
  workKey: number;
  /**
   * The ids of the author's newest works, recorded before this new work is first sent. If the
   * response is lost, the new work can be recognised, because its id isn't in this list.
   */
  worksBefore: readonly string[] | null;
  /** Texts typed for the AI, by purpose, such as ideas or image descriptions. */
  ideas: Readonly<Record<string, string>>;
  /** Drafts of edited cast members, by cast slot. A member without a slot has the key "new". */
  members: Readonly<Record<string, DraftTexts<CharacterDraft> & { workKey: number }>>;
};

// Starts at the current time, because stored drafts still use the numbers of earlier runs of the
// app.
let lastNumber = Date.now();

/** Returns a unique number for `opening` or `workKey`. */
export function nextOpeningNumber(): number {
  lastNumber = Math.max(Date.now(), lastNumber + 1);
  return lastNumber;
}

export function createOpenDraft<Draft extends CreationDraft>(saved: Draft): OpenDraft<Draft> {
  return {
    ...createDraftTexts(saved),
    opening: nextOpeningNumber(),
    workKey: nextOpeningNumber(),
    worksBefore: null,
    ideas: {},
    members: {},
  };
}

/** The store actions that don't depend on the kind of work. */
export type CommonDraftActions<Draft extends CreationDraft = CreationDraft> = {
  findDraft: (workKey: number) => Draft | undefined;
  findSaved: (workId: string) => Draft | undefined;
  /** Call this whenever the server has returned the saved draft of a work. */
  receiveSaved: (workId: string, serverDraft: CreationDraft) => MergeOutcome;
  /** For the button "放弃" (discard): returns to the saved text. */
  discardUnsaved: () => void;
  /** For the button "恢复" (restore): restores a discarded text. */
  restoreDiscarded: () => void;
  setWorksBefore: (workKey: number, ids: readonly string[]) => void;
  writeIdea: (entry: string, text: string) => void;
  /** Clears the idea unless it has changed since it was sent. */
  forgetIdea: (workKey: number, entry: string, sentText: string) => void;
};

export type DraftActions<Draft extends CreationDraft> = CommonDraftActions<Draft> & {
  /** Opens the last unsaved new work, or an empty one if there is none or `forceEmpty` is set. */
  startNew: (options?: { forceEmpty?: boolean }) => void;
  /** Removes a deleted work with all its texts. */
  forget: (workId: string) => void;
  /** Late responses pass the `workKey`, because another work may be open by then. */
  patchDraft: (updater: (draft: Draft) => Draft, workKey?: number) => void;
  /**
   * For the button "另存为" (save as new): shows the saved text again, because the unsaved changes
   * move to a new work.
   */
  revertToSaved: () => void;
  /** The function `startSaving` of `draftTexts`, for a work of this store. */
  startSaving: (sent: Draft, workKey?: number) => (isSaved?: boolean) => void;
};

type ShelfOptions<Draft, State> = {
  /** The kind of work, used in the storage keys of its drafts. */
  name: string;
  store: Pick<StoreApi<State>, 'getState' | 'setState' | 'subscribe'>;
  idOf: (state: State) => string | null;
  startEmpty: () => Partial<State>;
  follow?: FollowServer<Draft>;
};

/**
 * Creates the shelf behind a draft store. The store holds only the open work. The shelf keeps the
 * other works, so that their unsaved text survives and late responses can still be applied to them.
 */
export function createDraftShelf<Draft extends CreationDraft, State extends OpenDraft<Draft>>({
  name,
  store: { getState: get, setState: set, subscribe },
  idOf,
  startEmpty,
  follow,
}: ShelfOptions<Draft, State>) {
  let others: State[] = [];
  const listWorks = () => [...others, get()];
  const findWork = (workId: string) => listWorks().findLast((work) => idOf(work) === workId);
  /**
   * Finds the new work that the server has created as `workId`, although the response to its first
   * save was lost.
   */
  const findCreated = (workId: string, serverDraft: Draft) =>
    listWorks().find(
      (work) =>
        idOf(work) === null &&
        work.worksBefore?.includes(workId) === false &&
        work.unansweredSaves.some(({ text }) => text === getWorkFingerprint(serverDraft)),
    );
  const start = (): State => ({ ...get(), ...startEmpty() });
  /** A new `opening` number makes the forms reload their fields. */
  const newOpening = () => ({ opening: nextOpeningNumber() });

  const show = (next: State) => {
    others = listWorks().filter(({ workKey }) => workKey !== next.workKey);
    set(next);
  };
  /** Changes a work even if it isn't open. */
  const change = (workKey: number, update: (work: State) => Partial<OpenDraft<Draft>>) => {
    const open = get();
    if (open.workKey === workKey) {
      set(update(open) as Partial<State>);
      return;
    }
    others = others.map((work) => (work.workKey === workKey ? { ...work, ...update(work) } : work));
    scheduleSave();
  };
  const exchangeText = (exchange: (texts: DraftTexts<Draft>) => DraftTexts<Draft>) => {
    flushOpenForms();
    change(get().workKey, (work) => ({ ...exchange(work), ...newOpening() }));
  };

  /** Whether the work has local text that the author may want back. */
  const hasLocalText = (work: State): boolean => {
    const members = Object.values(work.members);
    const hasUnsavedText =
      [work, ...members].some(hasUnsavedChanges) ||
      Object.values(work.ideas).some((idea) => idea !== '');
    // Once the text of a new work is discarded, the "create" buttons open an empty one.
    if (hasUnsavedText || idOf(work) === null) return hasUnsavedText;
    return (
      [work, ...members].some(({ discardedTexts }) => discardedTexts.length > 0) ||
      // The story stores only some fields of a cast member that was saved here.
      members.some(({ lastSave }) => lastSave !== null)
    );
  };

  /** Returns the unsaved new works, the oldest first. */
  const listNewWorks = () =>
    listWorks()
      .filter((work) => idOf(work) === null && hasLocalText(work))
      .sort((a, b) => a.workKey - b.workKey);

  /** Whether a save without a response can still arrive, either of the work or of a cast member. */
  const isWaiting = (work: State): boolean =>
    [work, ...Object.values(work.members)].some(({ unansweredSaves }) =>
      unansweredSaves.some(mayArrive),
    );

  keepForUser<State>({
    name,
    read: () =>
      new Map(
        listWorks()
          .map(withTypedText)
          .filter((work) => hasLocalText(work) || isWaiting(work))
          .map((work) => [String(work.workKey), work]),
      ),
    shorten: (work) => ({ ...work, discardedTexts: [], unansweredSaves: [] }),
    restore: (storedWorks) => {
      const works = [...storedWorks.values()].map((stored) => {
        const work = fillStoredTexts({ ...start(), ...stored });
        const members = Object.entries(work.members);
        const filled = members.map(([slot, member]) => [slot, fillStoredTexts(member)]);
        return { ...work, members: Object.fromEntries(filled) };
      });
      others = [...others, ...works];
      // An editor that the user has opened in the meantime is still waiting for the unsaved text.
      const open = get();
      const workId = idOf(open);
      if (workId === null) show(startVisit(listNewWorks().at(-1) ?? open));
      else if (works.some((work) => idOf(work) === workId)) {
        set(startEmpty());
        shelf.open(workId, open.saved, {});
      }
    },
  });
  subscribe(scheduleSave);

  const actions: DraftActions<Draft> = {
    startNew: ({ forceEmpty = false } = {}) => {
      flushOpenForms();
      const unsavedWorks = listNewWorks();
      // A work with only an idea or a cast member looks empty, so it must not hide another's text.
      const lastWork = unsavedWorks.findLast(hasTextBesidesIdea) ?? unsavedWorks.at(-1);
      show(lastWork && !forceEmpty ? startVisit(lastWork) : start());
    },
    forget: (workId) => {
      others = others.filter((work) => idOf(work) !== workId);
      if (idOf(get()) === workId) set(startEmpty());
      scheduleSave();
    },
    findDraft: (key) => listWorks().find(({ workKey }) => workKey === key)?.draft,
    findSaved: (workId) => findWork(workId)?.saved,
    patchDraft: (updater, workKey = get().workKey) =>
      change(workKey, ({ draft }) => ({ draft: updater(draft) })),

    receiveSaved: (workId, serverDraft) => {
      flushOpenForms();
      const work = findWork(workId);
      if (!work) return null;
      const { texts, outcome } = mergeSaved<Draft>(work, serverDraft as Draft, follow);
      // The author can only choose between two texts of the open work. For another work, nothing
      // changes yet, and the author is asked when it opens.
      if (outcome === 'conflict' && work.workKey !== get().workKey) return outcome;
      change(work.workKey, () => ({ ...texts, ...(outcome === 'replaced' && newOpening()) }));
      return outcome;
    },
    discardUnsaved: () => exchangeText(discardText),
    restoreDiscarded: () => exchangeText(restoreText),
    revertToSaved: () =>
      exchangeText((texts) => replaceText({ ...texts, draft: texts.saved }, texts.saved)),
    startSaving: (sent, workKey = get().workKey) =>
      startSaving<Draft>(sent, (update) => change(workKey, update)),

    setWorksBefore: (workKey, worksBefore) => change(workKey, () => ({ worksBefore })),
    writeIdea: (entry, text) =>
      change(get().workKey, ({ ideas }) => ({ ideas: { ...ideas, [entry]: text } })),
    forgetIdea: (workKey, entry, sentText) =>
      change(workKey, ({ ideas }) =>
        ideas[entry] === sentText ? { ideas: { ...ideas, [entry]: '' } } : {},
      ),
  };

  const shelf = {
    actions,

    /** Opens a new work that starts with this text. */
    seed: (draft: Draft) => show({ ...start(), draft }),

    /**
     * Opens a work with its unsaved text. Returns true if the saved text was changed elsewhere in
     * the meantime, so that the author has to choose between the two texts.
     */
    open(workId: string, serverDraft: Draft, facts: Partial<State>): boolean {
      flushOpenForms();
      const known = findWork(workId) ?? findCreated(workId, serverDraft);
      show({ ...(known ?? { ...start(), ...createOpenDraft(serverDraft) }), ...facts });
      const outcome = actions.receiveSaved(workId, serverDraft);
      set(startVisit(get()));
      return outcome === 'conflict';
    },

    /** Opens a work with the server's draft. Unsaved text is replaced, but can be restored. */
    load(workId: string, serverDraft: Draft, facts: Partial<State>): void {
      const work = findWork(workId) ?? { ...start(), ...createOpenDraft(serverDraft) };
      const texts = { ...replaceText<Draft>(work, serverDraft), saved: serverDraft };
      show({ ...work, ...texts, ...facts, ...newOpening() });
    },

    /**
     * Resets the viewer's copy to the settings of the original, without saving them. Drops the
     * drafts of cast members, because they belong to the previous text.
     */
    reset(workId: string, draft: Draft): void {
      const work = findWork(workId);
      if (!work) return;
      const texts = replaceText<Draft>(work, draft);
      show({ ...work, ...texts, isReset: true, members: {}, ...newOpening() });
    },

    /** Records what the server reported about a work, such as its id, even if it isn't open. */
    recordFacts(workKey: number, facts: Partial<State>): void {
      change(workKey, () => facts);
      const newId = idOf(facts as State);
      if (!newId) return;
      // Otherwise, a new work with the same text could be taken for this one.
      for (const { workKey: key, worksBefore } of listWorks()) {
        if (worksBefore) {
          change(key, () => ({ worksBefore: key === workKey ? null : [...worksBefore, newId] }));
        }
      }
    },
  };

  registerOtherUserReset(() => {
    others = [];
    set(startEmpty());
  });
  return shelf;
}
