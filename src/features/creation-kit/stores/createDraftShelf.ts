import type { StoreApi } from 'zustand';
import { registerOtherUserReset } from '@/platform/session/userScopedStores';
import { keepForUser, scheduleSave } from '@/platform/storage/keepForUser';
import type { CharacterDraft, CreationDraft } from '@/shared/creation/types';
import {
  addUnanswered,
  createDraftTexts,
  type DraftTexts,
  discardText,
  dropDiscardedTexts,
  type FollowServer,
  fillStoredTexts,
  hasUnsavedText,
  isFromEarlierVisit,
  markSaved,
  mayArrive,
  mergeSaved,
  removeUnanswered,
  replaceText,
  restoreText,
  startVisit,
} from './draftTexts';
import { getWorkFingerprint, isSameText } from './isSameText';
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
   * The keys of the unsaved new works that this new work replaced in the editor, in the order in
   * which they are restored. The editor offers to restore them until this work is saved. After
   * that, the "create" buttons can open them again.
   */
  displacedWorks: readonly number[];
  /**
   * True after the settings of the viewer's copy were reset to the original's. They count as
   * unsaved even if they equal `saved`.
   */
  isResetCopy: boolean;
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

export const hasUnsavedChanges = (work: DraftTexts & { isResetCopy?: boolean }): boolean =>
  Boolean(work.isResetCopy) || hasUnsavedText(work);

/** Whether the work has local data that the author may want back, such as unsaved text. */
const hasLocalText = (work: OpenDraft): boolean =>
  hasUnsavedChanges(work) ||
  work.discardedTexts.length > 0 ||
  work.displacedWorks.length > 0 ||
  Object.values(work.ideas).some((idea) => idea !== '') ||
  Object.values(work.members).some(
    (member) => hasUnsavedText(member) || member.discardedTexts.length > 0,
  );

/**
 * Whether the device has to store the work: because of its text, or because a save without a
 * response may still reach the server.
 */
const isWorthKeeping = (work: OpenDraft): boolean =>
  hasLocalText(work) ||
  [work, ...Object.values(work.members)].some(({ unansweredSaves }) =>
    unansweredSaves.some(mayArrive),
  );

const fillStoredWork = <Work extends OpenDraft>(work: Work): Work => ({
  ...fillStoredTexts(work),
  members: Object.fromEntries(
    Object.entries(work.members).map(([slot, member]) => [slot, fillStoredTexts(member)]),
  ),
});

/** The action that the editor offers for unsaved or discarded text. */
export type UnsavedOffer = 'restoreDiscarded' | 'restoreDisplaced' | 'discardUnsaved' | null;

export function findOffer(work: DraftTexts & { displacedWorks?: readonly number[] }): UnsavedOffer {
  if (work.displacedWorks?.length) return 'restoreDisplaced';
  if (isFromEarlierVisit(work)) return 'discardUnsaved';
  return work.discardedTexts.length > 0 ? 'restoreDiscarded' : null;
}

export function createOpenDraft<Draft extends CreationDraft>(saved: Draft): OpenDraft<Draft> {
  return {
    ...createDraftTexts(saved),
    opening: nextOpeningNumber(),
    workKey: nextOpeningNumber(),
    displacedWorks: [],
    isResetCopy: false,
    worksBefore: null,
    ideas: {},
    members: {},
  };
}

/** The store actions that don't depend on the kind of work. */
export type CommonDraftActions = {
  /**
   * Call this before fetching the saved draft. The returned function returns false if `saved` has
   * changed in the meantime. The response is then stale.
   */
  watchSaved: (workId: string) => () => boolean;
  /**
   * Processes the saved draft that the server returned. Returns "replaced" if it has replaced
   * `draft`. Returns "conflict" if it was changed elsewhere while this device has unsaved text, so
   * that the author has to choose between the two texts.
   */
  receiveSaved: (workId: string, serverDraft: CreationDraft) => 'conflict' | 'replaced' | null;
  /**
   * For the button "放弃" (discard): returns to the saved text, or to the text that a new work was
   * made from. The unsaved text goes to the front of `discardedTexts`, so that it is restored last.
   */
  discardUnsaved: () => void;
  /**
   * For the buttons "恢复" (restore) and "换回" (switch back): restores the last of `discardedTexts`,
   * or the unsaved new work that the open work has replaced. Any unsaved text in the editor can
   * then be restored, too.
   */
  restoreDiscarded: () => void;
  /**
   * Call this if the author chooses the unsaved text instead of a text that was saved elsewhere.
   * The editor then offers to discard the unsaved text.
   */
  keepUnsaved: () => void;
  /**
   * Call this when the editor of a work closes. If the work was never saved, its discarded texts
   * are dropped.
   */
  handleEditorClosed: (workKey: number) => void;
  /**
   * Remembers the current `saved` and the unanswered saves. Returns a function that checks whether
   * a draft equals one of them.
   */
  captureKnownDrafts: () => (draft: CreationDraft) => boolean;
  setWorksBefore: (workKey: number, ids: readonly string[]) => void;
  writeIdea: (entry: string, text: string) => void;
  /** Clears the idea unless it has changed since it was sent. */
  forgetIdea: (workKey: number, entry: string, sentText: string) => void;
};

export type DraftActions<Draft extends CreationDraft> = CommonDraftActions & {
  /** Drops the open work with its text, and opens an empty one. */
  reset: () => void;
  /** Opens the unsaved new work, or an empty one if there is none or `forceEmpty` is set. */
  startNew: (options?: { forceEmpty?: boolean }) => void;
  /** Removes a deleted work with all its texts. */
  forget: (workId: string) => void;
  patchDraft: (updater: (draft: Draft) => Draft) => void;
  /**
   * For late responses: changes the draft of a work even if it is no longer open. Returns whether
   * the work still exists.
   */
  amendDraft: (workKey: number, updater: (draft: Draft) => Draft) => boolean;
  findDraft: (workKey: number) => Draft | undefined;

  /**
   * For the button "另存为" (save as new): shows the saved text again, because the unsaved changes
   * move to a new work.
   */
  revertToSaved: () => void;

  /**
   * Call this right before a text is saved or published; it adds the text to `unansweredSaves`.
   * Call the returned function when the server responds, with false if it refused the text. If
   * there is no response, `receiveSaved` finds out later whether the text arrived.
   */
  startSaving: (sent: Draft, workKey?: number) => (isSaved?: boolean) => void;
  findSaved: (workId: string) => Draft | undefined;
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
  const findByKey = (workKey: number) => listWorks().find((work) => work.workKey === workKey);
  const start = (): State => ({ ...get(), ...startEmpty() });
  /** A new `opening` number makes the forms reload their fields. */
  const newOpening = () => ({ opening: nextOpeningNumber() });

  const show = (next: State) => {
    others = listWorks().filter(({ workKey }) => workKey !== next.workKey);
    set(next);
  };
  const change = (workKey: number, update: (work: State) => Partial<OpenDraft<Draft>>) => {
    const open = get();
    if (open.workKey === workKey) set(update(open) as Partial<State>);
    else {
      others = others.map((work) =>
        work.workKey === workKey ? { ...work, ...update(work) } : work,
      );
      scheduleSave();
    }
  };
  const changeOpen = (update: (work: State) => Partial<OpenDraft<Draft>>) =>
    change(get().workKey, update);
  const drop = (shouldDrop: (work: State) => boolean) => {
    others = others.filter((work) => !shouldDrop(work));
    if (shouldDrop(get())) set(startEmpty());
    scheduleSave();
  };
  /**
   * Records what the server reported about a work, such as its id, even if the work isn't open.
   * Also clears its `displacedWorks`, so that the "create" buttons can open them again.
   */
  const recordFacts = (workKey: number, facts: Partial<State>) => {
    const before = findByKey(workKey);
    if (!before) return;
    const workId = idOf({ ...before, ...facts });
    change(workKey, () => ({ ...facts, displacedWorks: [] }));
    if (workId === null || workId === idOf(before)) return;
    // The work now has an id on the server, so other new works must no longer offer to restore it.
    // The id is also added to their `worksBefore`, so that they don't take it for their own.
    for (const other of listWorks()) {
      const displacedWorks = other.displacedWorks.filter((key) => key !== workKey);
      const worksBefore = other.worksBefore && [...other.worksBefore, workId];
      if (worksBefore || displacedWorks.length < other.displacedWorks.length) {
        change(other.workKey, () => ({ displacedWorks, worksBefore }));
      }
    }
  };
  /**
   * Finds the new work that the server has created as `workId`, although the response to its first
   * save was lost.
   */
  const findUnanswered = (workId: string, serverDraft: Draft) =>
    listWorks().find(
      (work) =>
        idOf(work) === null &&
        work.worksBefore?.includes(workId) === false &&
        work.unansweredSaves.some(({ text }) => text === getWorkFingerprint(serverDraft)),
    );
  /**
   * Starts another visit to a work. If the work has discarded texts, returns it unchanged, because
   * `markSaved` needs the old `textAtOpen` to decide whether to drop them.
   */
  const startNextVisit = (work: State): State =>
    work.discardedTexts.length > 0 ? work : { ...work, ...startVisit<Draft>(work) };

  keepForUser<State>({
    name,
    read: () =>
      new Map(
        listWorks()
          .map(withTypedText)
          .filter(isWorthKeeping)
          .map((work) => [String(work.workKey), work]),
      ),
    shorten: (work) => ({
      ...work,
      textAtOpen: work.draft,
      madeFrom: null,
      discardedTexts: [],
      unansweredSaves: [],
    }),
    restore: (storedWorks) => {
      flushOpenForms();
      const works = [...storedWorks.values()].map((work) =>
        fillStoredWork({ ...start(), ...work }),
      );
      for (const work of works.sort((a, b) => b.workKey - a.workKey)) {
        if (findByKey(work.workKey)) continue;
        const workId = idOf(work);
        const opened = workId === null ? undefined : findWork(workId);
        if (!opened) {
          others = [work, ...others];
          continue;
        }
        // The user opened this work before its stored draft had loaded from the device.
        const { texts } = mergeSaved<Draft>(work, opened.saved, follow);
        const { isResetCopy, ideas, members } = work;
        change(opened.workKey, ({ draft }) => ({
          ...(hasUnsavedText(opened) ? replaceText<Draft>(texts, draft) : startVisit<Draft>(texts)),
          isResetCopy,
          ideas,
          members,
          ...newOpening(),
        }));
      }
      // If the app was restarted on the editor page, the editor shows the unsaved new work instead
      // of an empty one.
      if (idOf(get()) === null && !isWorthKeeping(get())) actions.startNew();
    },
  });
  subscribe(scheduleSave);

  const receive = (workId: string, serverDraft: Draft, isOpening = false) => {
    flushOpenForms();
    const work = findWork(workId);
    if (!work) return null;
    const { texts, hasConflict, isOwn } = mergeSaved<Draft>(work, serverDraft, follow);
    // If the author has to choose between two texts but the work isn't open, nothing changes yet.
    // The author is asked when they open the work.
    if (hasConflict && !isOpening && work.workKey !== get().workKey) return 'conflict';
    // If the server only adapted a text of this device, the forms don't reload, so that typing and
    // pending requests can continue.
    const isReplaced = !isOwn && !hasConflict && !isSameText(texts.draft, work.draft);
    change(work.workKey, () => ({ ...texts, ...(isReplaced && newOpening()) }));
    if (hasConflict) return 'conflict';
    return isReplaced ? 'replaced' : null;
  };

  const actions: DraftActions<Draft> = {
    reset: () => set(startEmpty()),
    startNew: ({ forceEmpty = false } = {}) => {
      flushOpenForms();
      const open = get();
      if (forceEmpty) {
        const unsaved = hasUnsavedText(open) ? [open.workKey] : [];
        const displacedWorks = idOf(open) === null ? [...unsaved, ...open.displacedWorks] : [];
        actions.handleEditorClosed(open.workKey);
        changeOpen(() => ({ displacedWorks: [] }));
        show({ ...start(), displacedWorks });
        return;
      }
      const works = listWorks();
      const displaced = works.flatMap(({ displacedWorks }) => displacedWorks);
      const unsavedWork = works.findLast(
        (work) => idOf(work) === null && hasLocalText(work) && !displaced.includes(work.workKey),
      );
      show(unsavedWork ? startNextVisit(unsavedWork) : start());
    },
    forget: (workId) => drop((work) => idOf(work) === workId),

    patchDraft: (updater) => changeOpen(({ draft }) => ({ draft: updater(draft) })),
    findDraft: (workKey) => findByKey(workKey)?.draft,
    amendDraft: (workKey, updater) => {
      change(workKey, ({ draft }) => ({ draft: updater(draft) }));
      return findByKey(workKey) !== undefined;
    },

    discardUnsaved: () => {
      flushOpenForms();
      changeOpen((work) => ({ ...discardText<Draft>(work), isResetCopy: false, ...newOpening() }));
    },
    restoreDiscarded: () => {
      flushOpenForms();
      const work = get();
      const [last, ...earlier] = work.displacedWorks.flatMap((workKey) => findByKey(workKey) ?? []);
      if (!last) {
        const texts = restoreText<Draft>(work);
        changeOpen(() => ({ ...texts, displacedWorks: [], isResetCopy: false, ...newOpening() }));
        return;
      }
      // If the current work has unsaved text, it becomes the last of the displaced works.
      const stillDisplaced = hasUnsavedText(work) ? [...earlier, work] : earlier;
      changeOpen(() => ({ displacedWorks: [] }));
      show({
        ...last,
        ...startVisit<Draft>(last),
        displacedWorks: stillDisplaced.map(({ workKey }) => workKey),
      });
    },
    keepUnsaved: () => changeOpen((work) => startVisit<Draft>(work)),
    handleEditorClosed: (workKey) =>
      change(workKey, (work) => (idOf(work) === null ? dropDiscardedTexts<Draft>(work) : work)),
    revertToSaved: () =>
      changeOpen(({ saved }) => ({
        draft: saved,
        textAtOpen: saved,
        isResetCopy: false,
        ...newOpening(),
      })),

    startSaving: (sent, workKey = get().workKey) => {
      const before = findByKey(workKey);
      change(workKey, (work) => addUnanswered<Draft>(work, sent));
      return (isSaved = true) => {
        const work = findByKey(workKey);
        if (!work || !before) return;
        if (!isSaved) {
          change(workKey, (current) => removeUnanswered<Draft>(current, sent));
          return;
        }
        change(workKey, (current) => ({
          ...markSaved<Draft>(current, sent, before),
          isResetCopy: false,
          displacedWorks: [],
          worksBefore: null,
        }));
      };
    },
    captureKnownDrafts: () => {
      const { saved, unansweredSaves } = get();
      const known = [getWorkFingerprint(saved), ...unansweredSaves.map(({ text }) => text)];
      return (draft) => known.includes(getWorkFingerprint(draft));
    },
    setWorksBefore: (workKey, worksBefore) => change(workKey, () => ({ worksBefore })),
    writeIdea: (entry, text) => changeOpen(({ ideas }) => ({ ideas: { ...ideas, [entry]: text } })),
    forgetIdea: (workKey, entry, sentText) =>
      change(workKey, ({ ideas }) => {
        const keptText = ideas[entry] === sentText ? '' : (ideas[entry] ?? '');
        return { ideas: { ...ideas, [entry]: keptText } };
      }),
    receiveSaved: (workId, serverDraft) => receive(workId, serverDraft as Draft),
    findSaved: (workId) => findWork(workId)?.saved,
    watchSaved: (workId) => {
      const saved = findWork(workId)?.saved;
      return () => findWork(workId)?.saved === saved;
    },
  };

  const shelf = {
    actions,

    /** Opens a new work that starts with this text. */
    seed: (draft: Draft) => show({ ...start(), draft, textAtOpen: draft, madeFrom: draft }),

    /**
     * Opens a work with its unsaved text. Returns true if the saved text was changed elsewhere in
     * the meantime, so that the author has to choose between the two texts.
     */
    open(workId: string, serverDraft: Draft, facts: Partial<State>): boolean {
      const known = findWork(workId) ?? findUnanswered(workId, serverDraft);
      if (known) recordFacts(known.workKey, facts);
      const hasConflict = receive(workId, serverDraft, true) === 'conflict';
      show(
        startNextVisit(
          findWork(workId) ?? { ...start(), ...createOpenDraft(serverDraft), ...facts },
        ),
      );
      return hasConflict;
    },

    /** Opens a work with the server's draft. Unsaved text is replaced, but can be restored. */
    load(workId: string, serverDraft: Draft, facts: Partial<State>): void {
      const work = findWork(workId) ?? { ...start(), ...createOpenDraft(serverDraft) };
      const replacedTexts = { ...replaceText<Draft>(work, serverDraft), savedAt: null };
      const { texts } = mergeSaved<Draft>(replacedTexts, serverDraft);
      show({ ...work, ...texts, ...facts, isResetCopy: false, ...newOpening() });
    },

    /**
     * Replaces the draft with a text that isn't saved yet. Drops the drafts of cast members,
     * because they belong to the previous text.
     */
    replace(workId: string, draft: Draft): void {
      const work = findWork(workId);
      if (!work) return;
      // If the draft already has this text, for example because of an earlier reset, the editor
      // keeps its current offer.
      const textAtOpen = isSameText(work.draft, draft) ? work.textAtOpen : work.saved;
      const texts = { ...replaceText<Draft>(work, draft), textAtOpen };
      show({ ...work, ...texts, members: {}, isResetCopy: true, ...newOpening() });
    },

    recordFacts,
  };

  registerOtherUserReset(() => {
    others = [];
    set(startEmpty());
  });
  return shelf;
}
