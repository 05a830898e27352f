import { AgentMode } from '@/shared/chat/sessions';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import type { CreationDraft } from '@/shared/creation/types';
import { isSameText, readWork } from './isSameWork';

/** What the author writes on this device beside what the server holds. */
export type Held<Draft extends CreationDraft = CreationDraft> = {
  /** What the editor shows. */
  draft: Draft;
  /** What the server holds, as far as this device knows; the empty draft for a work that it lacks. */
  saved: Draft;
  /** The text as it came into the editor: what differs from it has been typed there since. */
  textAtOpen: Draft;
  /** What a work that the server lacks was made of, such as a copy. */
  madeFrom: Draft | null;
  /** Unsaved texts that the author gave up or another one replaced; the last in the list comes back first. */
  discardedTexts: readonly Draft[];
  /** Saves without an answer, which can still arrive and put an older text over a newer one. */
  unansweredSaves: readonly { text: string; at: number }[];
  /** Since when the server holds `saved`, until it has shown what it made of it. */
  savedAt: number | null;
  /** What it held before, and may still show for a moment. */
  savedBefore: string | null;
};

const LONGEST_WAY_MS = 60 * 60_000;
/** Nobody saves on another device sooner. */
const FRESH_MS = 10_000;

/** No request is on its way for longer. */
export const mayArrive = ({ at }: Held['unansweredSaves'][number]): boolean =>
  Date.now() - at < LONGEST_WAY_MS;

export const startHeld = <Draft extends CreationDraft>(saved: Draft): Held<Draft> => ({
  draft: saved,
  saved,
  textAtOpen: saved,
  madeFrom: null,
  discardedTexts: [],
  unansweredSaves: [],
  savedAt: null,
  savedBefore: null,
});

/** What the author gets back who lets go of everything unsaved. */
const findOrigin = <Draft extends CreationDraft>({ madeFrom, saved }: Held<Draft>): Draft =>
  madeFrom ?? saved;

export const hasUnsavedText = ({ draft, saved }: Held): boolean => !isSameText(draft, saved);

/** What an editor makes of a text by itself: a story without a cover gets one in its last step. */
const complete = <Draft extends CreationDraft>(text: Draft): Draft =>
  text.mode === AgentMode.Skit ? (SkitDraftHelper.setDefaultCover(text) as Draft) : text;

/** Whether nobody has written anything there, which can still be unsaved. */
const isUntouched = (draft: CreationDraft, origin: CreationDraft): boolean =>
  isSameText(draft, origin) || isSameText(draft, complete(origin));

/** Whether the editor has found an unsaved text. Asked at every letter, so it leaves the draft alone. */
export const isFromEarlierVisit = (held: Held): boolean =>
  !isSameText(held.textAtOpen, findOrigin(held));

function without<Item>(items: readonly Item[], index: number): readonly Item[] {
  return index < 0 ? items : items.filter((_, place) => place !== index);
}

/**
 * The server has told what it holds. The editor keeps what is unsaved here; `isForeign` when somebody
 * has to choose: the answer is a text that this device didn't write, and the server may lack this one.
 * `isOwn` when this device has written it.
 */
export function mergeSaved<Draft extends CreationDraft>(
  held: Held<Draft>,
  answer: Draft,
): { held: Held<Draft>; isForeign: boolean; isOwn: boolean } {
  const arrived = readWork(answer);
  const unansweredSaves = held.unansweredSaves.filter(mayArrive);
  const isSaved = readWork(held.saved) === arrived;
  const own = isSaved ? -1 : unansweredSaves.findIndex(({ text }) => text === arrived);
  // What the server made of the last save is that save.
  const isFresh = own < 0 && held.savedAt !== null && Date.now() - held.savedAt < FRESH_MS;
  const isOwn = isSaved || isFresh || own >= 0;
  if (isFresh && !isSaved && arrived === held.savedBefore) return { held, isForeign: false, isOwn };
  const now = {
    ...held,
    saved: answer,
    madeFrom: null,
    discardedTexts: held.discardedTexts.filter((text) => !isSameText(text, answer)),
    unansweredSaves: without(unansweredSaves, own),
    savedAt: null,
    savedBefore: null,
  };
  // An own text that comes late takes nothing from what was saved after it.
  const isSafe = isUntouched(held.draft, held.saved) && own < 0;
  if (isSafe || readWork(held.draft) === arrived) {
    // The same text stays the same object: nobody has to read it again.
    const keep = (text: Draft, next: Draft) => (isSameText(text, next) ? text : next);
    const isCompleted = isSafe && hasUnsavedText(held);
    const draft = keep(held.draft, isCompleted ? complete(answer) : answer);
    const textAtOpen = isCompleted ? keep(held.textAtOpen, answer) : draft;
    // Such a text can also have put the saved one out of sight of who has saved this.
    const isInSight = isOwn || unansweredSaves.length === 0;
    const discardedTexts = isInSight ? now.discardedTexts : [...now.discardedTexts, held.draft];
    return { held: { ...now, draft, textAtOpen, discardedTexts }, isForeign: false, isOwn };
  }
  const isTypedNow = hasUnsavedText(held) && isSameText(held.textAtOpen, held.saved);
  const textAtOpen = isTypedNow ? answer : held.textAtOpen;
  return { held: { ...now, textAtOpen }, isForeign: !isOwn, isOwn };
}

/** Another visit begins: what is unsaved now is what it finds. An unwanted copy can go as a whole. */
export const beginVisit = <Draft extends CreationDraft>(held: Held<Draft>): Held<Draft> => ({
  ...held,
  textAtOpen: isUntouched(held.draft, held.saved) ? held.saved : held.draft,
  madeFrom: held.madeFrom && isSameText(held.draft, held.madeFrom) ? null : held.madeFrom,
});

/** The text in the editor, where another one would end it. */
const listUnsaved = <Draft extends CreationDraft>(held: Held<Draft>): readonly Draft[] =>
  isUntouched(held.draft, findOrigin(held)) ? [] : [held.draft];

/** Puts another text into the editor; an unsaved one can be taken back. */
export function replaceText<Draft extends CreationDraft>(
  held: Held<Draft>,
  draft: Draft,
): Held<Draft> {
  const unsaved = isSameText(held.draft, draft) ? [] : listUnsaved(held);
  const discardedTexts = [...held.discardedTexts, ...unsaved];
  return { ...held, draft, textAtOpen: draft, discardedTexts };
}

/** Behind what was discarded before: pressed in turn with `restoreText`, each text comes by. */
export function discardText<Draft extends CreationDraft>(held: Held<Draft>): Held<Draft> {
  const origin = findOrigin(held);
  return {
    ...held,
    draft: origin,
    textAtOpen: origin,
    discardedTexts: [...listUnsaved(held), ...held.discardedTexts],
  };
}

export function restoreText<Draft extends CreationDraft>(held: Held<Draft>): Held<Draft> {
  const back = held.discardedTexts.at(-1);
  if (!back) return held;
  const discardedTexts = [...listUnsaved(held), ...held.discardedTexts.slice(0, -1)];
  return { ...held, draft: back, textAtOpen: back, discardedTexts };
}

export const addUnanswered = <Draft extends CreationDraft>(
  held: Held<Draft>,
  draft: Draft,
): Held<Draft> => ({
  ...held,
  unansweredSaves: [...held.unansweredSaves, { text: readWork(draft), at: Date.now() }],
});

/** One save of that text has been answered. */
export const removeUnanswered = <Draft extends CreationDraft>(
  held: Held<Draft>,
  draft: Draft,
): Held<Draft> => ({
  ...held,
  unansweredSaves: without(
    held.unansweredSaves,
    held.unansweredSaves.findIndex(({ text }) => text === readWork(draft)),
  ),
});

/** Whether this text has been typed since the work was opened or another text came into it. */
const isTyped = <Draft extends CreationDraft>(text: Draft, { textAtOpen }: Held<Draft>) =>
  !isUntouched(text, textAtOpen);

/**
 * `before` is how things stood when the save began. What its author had discarded is given up with the
 * first save of something newly typed; what was discarded during it stays.
 */
export function markSaved<Draft extends CreationDraft>(
  held: Held<Draft>,
  saved: Draft,
  before: Held<Draft>,
): Held<Draft> {
  const isReplaced = held.textAtOpen !== before.textAtOpen && !isSameText(held.textAtOpen, saved);
  return {
    ...removeUnanswered(held, saved),
    saved,
    textAtOpen: isReplaced ? held.textAtOpen : saved,
    madeFrom: null,
    discardedTexts: isTyped(saved, before)
      ? held.discardedTexts.filter((draft) => !before.discardedTexts.includes(draft))
      : held.discardedTexts,
    savedAt: Date.now(),
    savedBefore: readWork(held.saved),
  };
}

/** Whoever leaves a work that was never saved has given up what they discarded. */
export const forgetDiscarded = <Draft extends CreationDraft>(held: Held<Draft>): Held<Draft> =>
  held.discardedTexts.length > 0 ? { ...held, discardedTexts: [] } : held;
