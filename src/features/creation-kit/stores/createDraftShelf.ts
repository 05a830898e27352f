import type { StoreApi } from 'zustand';
import { registerOtherUserReset } from '@/platform/session/userScopedStores';
import { keepForUser, keepSoon } from '@/platform/storage/keepForUser';
import type { CharacterDraft, CreationDraft } from '@/shared/creation/types';
import { isPlainObject } from '@/shared/util/values';
import {
  addUnanswered,
  beginVisit,
  discardText,
  forgetDiscarded,
  type Held,
  hasUnsavedText,
  isFromEarlierVisit,
  markSaved,
  mayArrive,
  mergeSaved,
  removeUnanswered,
  replaceText,
  restoreText,
  startHeld,
} from './heldText';
import { isSameText, readWork } from './isSameWork';
import { flushOpenForms, withTypedText } from './openForms';

/** Everything that this device knows of a work, as it lies in the store while the work is open. */
export type OpenDraft<Draft extends CreationDraft = CreationDraft> = Held<Draft> & {
  /**
   * Another number after each load, seed and reset. A late answer counts only while the number is
   * still the one that it was asked under.
   */
  opening: number;
  /** Names the work on this device, also before the server knows it. */
  workKey: number;
  /**
   * "Create" can begin a new work though another one is unsaved: those that had to make room for this one,
   * the last one first. They can be had back from here until this one is saved, then from "create".
   */
  displacedWorks: readonly number[];
  /** A copy's settings after their reset: to be saved even where they equal the saved ones. */
  isResetCopy: boolean;
  /** The author's works before this one was first sent: what has joined them since may be it. */
  worksBefore: readonly string[] | null;
  /** What the author tells the AI, by entry. */
  ideas: Readonly<Record<string, string>>;
  /** Members of a story's cast while they are edited, by slot. */
  members: Readonly<Record<string, Held<CharacterDraft> & { workKey: number }>>;
};

// By the clock: a draft that the device has kept brings the numbers of an earlier run.
let lastNumber = Date.now();

/** Never gives a number twice, on this device. */
export function nextOpeningNumber(): number {
  lastNumber = Math.max(Date.now(), lastNumber + 1);
  return lastNumber;
}

export const hasUnsavedChanges = (work: Held & { isResetCopy?: boolean }): boolean =>
  Boolean(work.isResetCopy) || hasUnsavedText(work);

/** What its author would miss. */
const holdsText = (work: OpenDraft): boolean =>
  hasUnsavedChanges(work) ||
  work.discardedTexts.length > 0 ||
  work.displacedWorks.length > 0 ||
  Object.values(work.ideas).some((idea) => idea !== '') ||
  Object.values(work.members).some(
    (member) => hasUnsavedText(member) || member.discardedTexts.length > 0,
  );

/** What the device would lose with the app. */
const isWorthKeeping = (work: OpenDraft): boolean =>
  holdsText(work) ||
  [work, ...Object.values(work.members)].some(({ unansweredSaves }) =>
    unansweredSaves.some(mayArrive),
  );

/** Whether it is as an editor needs it, after however long on the device. */
const canBeShown = (kept: OpenDraft): boolean =>
  [kept.draft, kept.saved, kept.textAtOpen].every((text) => isPlainObject(text?.userFields));

/** What an editor offers about texts other than the one that is being typed; never two at once. */
export type UnsavedOffer = 'restoreDiscarded' | 'restoreDisplaced' | 'discardUnsaved' | null;

export function findOffer(work: Held & { displacedWorks?: readonly number[] }): UnsavedOffer {
  if (work.displacedWorks?.length) return 'restoreDisplaced';
  if (isFromEarlierVisit(work)) return 'discardUnsaved';
  return work.discardedTexts.length > 0 ? 'restoreDiscarded' : null;
}

export function startOpening<Draft extends CreationDraft>(saved: Draft): OpenDraft<Draft> {
  return {
    ...startHeld(saved),
    opening: nextOpeningNumber(),
    workKey: nextOpeningNumber(),
    displacedWorks: [],
    isResetCopy: false,
    worksBefore: null,
    ideas: {},
    members: {},
  };
}

/** What doesn't depend on the kind of work. */
export type ShelfReads = {
  /** Before the saved draft is asked for: what a save writes meanwhile is newer than the answer. */
  watchSaved: (workId: string) => () => boolean;
  /**
   * The server has told what it holds of a work. "foreign" when its author has to choose: that has been
   * changed elsewhere, and another text lies here.
   */
  receiveSaved: (workId: string, answer: CreationDraft) => 'foreign' | 'replaced' | null;
  /**
   * "放弃": the editor shows the saved text again, or what a new work was made from, and what was unsaved
   * joins `discardedTexts` behind the others, which "恢复" brings back first.
   */
  discardUnsaved: () => void;
  /**
   * "恢复" and "换回": a discarded text is there again, or the unsaved new work whose place this one has
   * taken. What stood there unsaved waits in its turn.
   */
  restoreDiscarded: () => void;
  /** The author has chosen the text of this device: the saved one can still be had. */
  keepUnsaved: () => void;
  /** The editor of the work has been closed. */
  closeEditor: (workKey: number) => void;
  /** Gives whether a draft is one that the server holds or may come to hold by this device. */
  listKnown: () => (draft: CreationDraft) => boolean;
  setWorksBefore: (workKey: number, ids: readonly string[]) => void;
  writeIdea: (entry: string, text: string) => void;
  /** A text that was changed since stays. */
  forgetIdea: (workKey: number, entry: string, used: string) => void;
};

/** What both draft stores can do. */
export type DraftActions<Draft extends CreationDraft> = ShelfReads & {
  /** Empties the editor and gives up what it held. */
  reset: () => void;
  /** For "create": an unsaved new work is there again; `afresh` begins another one. */
  startNew: (options?: { afresh?: boolean }) => void;
  /** A deleted work leaves nothing behind. */
  forget: (workId: string) => void;
  patchDraft: (updater: (draft: Draft) => Draft) => void;
  /** For what comes late: changes the work wherever it lies by now. Tells whether it still exists. */
  amendDraft: (workKey: number, updater: (draft: Draft) => Draft) => boolean;
  findDraft: (workKey: number) => Draft | undefined;

  /** "另存为": the changes go into a new work (`seed`), and this one shows its saved text again. */
  moveChangesOut: () => void;

  /**
   * "存草稿箱", "保存设定" and each publish: the text joins `unansweredSaves` before it is sent. What this
   * gives takes the answer, wherever the work lies by then: the text becomes `saved`, and if it was newly
   * typed, what had been discarded is given up. It is called with false when the server has refused the
   * text, and not at all without an answer: `receiveSaved` finds out then.
   */
  startSaving: (sent: Draft, workKey?: number) => (isSaved?: boolean) => void;
  findSaved: (workId: string) => Draft | undefined;
};

type ShelfOptions<State> = {
  /** The kind of work, under which the device keeps the drafts. */
  name: string;
  store: Pick<StoreApi<State>, 'getState' | 'setState' | 'subscribe'>;
  idOf: (state: State) => string | null;
  startEmpty: () => Partial<State>;
};

/**
 * The store holds the open work and the shelf all others that this run of the app has met, so that
 * leaving an editor costs nothing and whatever comes late finds its work.
 */
export function createDraftShelf<Draft extends CreationDraft, State extends OpenDraft<Draft>>({
  name,
  store: { getState: get, setState: set, subscribe },
  idOf,
  startEmpty,
}: ShelfOptions<State>) {
  let others: State[] = [];
  const listWorks = () => [...others, get()];
  const findWork = (workId: string) => listWorks().findLast((work) => idOf(work) === workId);
  const findByKey = (workKey: number) => listWorks().find((work) => work.workKey === workKey);
  const start = (): State => ({ ...get(), ...startEmpty() });
  /** Has the forms read again what has changed under them. */
  const reopened = () => ({ opening: nextOpeningNumber() });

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
      keepSoon();
    }
  };
  const changeOpen = (update: (work: State) => Partial<OpenDraft<Draft>>) =>
    change(get().workKey, update);
  const drop = (isGone: (work: State) => boolean) => {
    others = others.filter((work) => !isGone(work));
    if (isGone(get())) set(startEmpty());
    keepSoon();
  };
  /** What the server has told of a work. Others that it displaced come by themselves from here on. */
  const takeFacts = (workKey: number, facts: Partial<State>) => {
    const before = findByKey(workKey);
    if (!before) return;
    const workId = idOf({ ...before, ...facts });
    change(workKey, () => ({ ...facts, displacedWorks: [] }));
    if (workId === null || workId === idOf(before)) return;
    // It is none of the other new works and waits behind none of them.
    for (const other of listWorks()) {
      const displacedWorks = other.displacedWorks.filter((one) => one !== workKey);
      const worksBefore = other.worksBefore && [...other.worksBefore, workId];
      if (worksBefore || displacedWorks.length < other.displacedWorks.length) {
        change(other.workKey, () => ({ displacedWorks, worksBefore }));
      }
    }
  };
  /** The new work whose first save got no answer here, though the list shows what has come of it. */
  const findUnanswered = (workId: string, answer: Draft) =>
    listWorks().find(
      (work) =>
        idOf(work) === null &&
        work.worksBefore?.includes(workId) === false &&
        work.unansweredSaves.some(({ text }) => text === readWork(answer)),
    );
  /**
   * Another visit begins. Not where something was discarded: that is given up for what has been typed
   * since, in however many visits.
   */
  const comeIn = (work: State): State =>
    work.discardedTexts.length > 0 ? work : { ...work, ...beginVisit<Draft>(work) };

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
    restore: (kept) => {
      flushOpenForms();
      const works = [...kept.values()].filter(canBeShown);
      for (const work of works.sort((a, b) => b.workKey - a.workKey)) {
        if (findByKey(work.workKey)) continue;
        const workId = idOf(work);
        const opened = workId === null ? undefined : findWork(workId);
        if (!opened) {
          others = [{ ...start(), ...work }, ...others];
          continue;
        }
        // Opened before the device had told what it keeps.
        const { held } = mergeSaved<Draft>(work, opened.saved);
        const { isResetCopy, ideas, members } = work;
        change(opened.workKey, ({ draft }) => ({
          ...(hasUnsavedText(opened) ? replaceText<Draft>(held, draft) : beginVisit<Draft>(held)),
          isResetCopy,
          ideas,
          members,
          ...reopened(),
        }));
      }
      // The app may have been started anew right in the editor.
      if (idOf(get()) === null && !isWorthKeeping(get())) actions.startNew();
    },
  });
  subscribe(keepSoon);

  const receive = (workId: string, answer: Draft, isOpening = false) => {
    flushOpenForms();
    const work = findWork(workId);
    if (!work) return null;
    const { held, isForeign, isOwn } = mergeSaved<Draft>(work, answer);
    // The author of a work that was left is asked when it is opened: until then it is as if unread.
    if (isForeign && !isOpening && work.workKey !== get().workKey) return 'foreign';
    // What the server made of a text of this device takes nothing from who still writes or waits.
    const isReplaced = !isOwn && !isSameText(held.draft, work.draft);
    change(work.workKey, () => ({ ...held, ...(isReplaced && reopened()) }));
    if (isForeign) return 'foreign';
    return isReplaced ? 'replaced' : null;
  };

  const actions: DraftActions<Draft> = {
    reset: () => set(startEmpty()),
    startNew: ({ afresh = false } = {}) => {
      flushOpenForms();
      const open = get();
      if (afresh) {
        const unsaved = hasUnsavedText(open) ? [open.workKey] : [];
        const displacedWorks = idOf(open) === null ? [...unsaved, ...open.displacedWorks] : [];
        actions.closeEditor(open.workKey);
        changeOpen(() => ({ displacedWorks: [] }));
        show({ ...start(), displacedWorks });
        return;
      }
      const works = listWorks();
      const displaced = works.flatMap(({ displacedWorks }) => displacedWorks);
      const waiting = works.findLast(
        (work) => idOf(work) === null && holdsText(work) && !displaced.includes(work.workKey),
      );
      show(waiting ? comeIn(waiting) : start());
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
      changeOpen((work) => ({ ...discardText<Draft>(work), isResetCopy: false, ...reopened() }));
    },
    restoreDiscarded: () => {
      flushOpenForms();
      const work = get();
      const [last, ...earlier] = work.displacedWorks.flatMap((workKey) => findByKey(workKey) ?? []);
      if (!last) {
        const held = restoreText<Draft>(work);
        changeOpen(() => ({ ...held, displacedWorks: [], isResetCopy: false, ...reopened() }));
        return;
      }
      // What was typed meanwhile waits behind all others that were displaced.
      const behind = hasUnsavedText(work) ? [...earlier, work] : earlier;
      changeOpen(() => ({ displacedWorks: [] }));
      show({
        ...last,
        ...beginVisit<Draft>(last),
        displacedWorks: behind.map(({ workKey }) => workKey),
      });
    },
    keepUnsaved: () => changeOpen((work) => beginVisit<Draft>(work)),
    closeEditor: (workKey) =>
      change(workKey, (work) => (idOf(work) === null ? forgetDiscarded<Draft>(work) : work)),
    moveChangesOut: () =>
      changeOpen(({ saved }) => ({
        draft: saved,
        textAtOpen: saved,
        isResetCopy: false,
        ...reopened(),
      })),

    startSaving: (sent, workKey = get().workKey) => {
      const before = findByKey(workKey);
      change(workKey, (work) => addUnanswered<Draft>(work, sent));
      return (isSaved = true) => {
        const work = findByKey(workKey);
        if (!work || !before) return;
        if (!isSaved) {
          change(workKey, (held) => removeUnanswered<Draft>(held, sent));
          return;
        }
        change(workKey, (held) => ({
          ...markSaved<Draft>(held, sent, before),
          isResetCopy: false,
          displacedWorks: [],
          worksBefore: null,
        }));
      };
    },
    listKnown: () => {
      const { saved, unansweredSaves } = get();
      const known = [readWork(saved), ...unansweredSaves.map(({ text }) => text)];
      return (draft) => known.includes(readWork(draft));
    },
    setWorksBefore: (workKey, worksBefore) => change(workKey, () => ({ worksBefore })),
    writeIdea: (entry, text) => changeOpen(({ ideas }) => ({ ideas: { ...ideas, [entry]: text } })),
    forgetIdea: (workKey, entry, used) =>
      change(workKey, ({ ideas }) => {
        const left = ideas[entry] === used ? '' : (ideas[entry] ?? '');
        return { ideas: { ...ideas, [entry]: left } };
      }),
    receiveSaved: (workId, answer) => receive(workId, answer as Draft),
    findSaved: (workId) => findWork(workId)?.saved,
    watchSaved: (workId) => {
      const saved = findWork(workId)?.saved;
      return () => findWork(workId)?.saved === saved;
    },
  };

  const shelf = {
    actions,

    /** Shows a new work that begins with this text, which the server lacks. */
    seed: (draft: Draft) => show({ ...start(), draft, textAtOpen: draft, madeFrom: draft }),

    /**
     * Opens a work with what was left unsaved. Tells whether its author has to choose: the saved text
     * has been changed elsewhere, and another one lies here.
     */
    open(workId: string, answer: Draft, facts: Partial<State>): boolean {
      const known = findWork(workId) ?? findUnanswered(workId, answer);
      if (known) takeFacts(known.workKey, facts);
      const isForeign = receive(workId, answer, true) === 'foreign';
      show(comeIn(findWork(workId) ?? { ...start(), ...startOpening(answer), ...facts }));
      return isForeign;
    },

    /** Takes the server's draft as it is. */
    load(workId: string, answer: Draft, facts: Partial<State>): void {
      const work = findWork(workId) ?? { ...start(), ...startOpening(answer) };
      const replacing = { ...replaceText<Draft>(work, answer), savedAt: null };
      const { held } = mergeSaved<Draft>(replacing, answer);
      show({ ...work, ...held, ...facts, isResetCopy: false, ...reopened() });
    },

    /** Takes another text for the open work, to be saved. Edits of its members concerned the one before. */
    replace(workId: string, draft: Draft): void {
      const work = findWork(workId);
      if (!work) return;
      // A second reset brings nothing new: what its author was offered stays.
      const textAtOpen = isSameText(work.draft, draft) ? work.textAtOpen : work.saved;
      const held = { ...replaceText<Draft>(work, draft), textAtOpen };
      show({ ...work, ...held, members: {}, isResetCopy: true, ...reopened() });
    },

    /** Writes down what the server has answered, also for a work that has left the store since. */
    takeFacts,
  };

  registerOtherUserReset(() => {
    others = [];
    set(startEmpty());
  });
  return shelf;
}
