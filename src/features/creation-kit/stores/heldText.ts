import { AgentMode } from '@/shared/chat/sessions';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import type { CreationDraft } from '@/shared/creation/types';
import { isSameText, readWork } from './isSameWork';

/** The texts of a work on this device, next to the one on the server. */
export type Held<Draft extends CreationDraft = CreationDraft> = {
  /** The text in the editor. */
  draft: Draft;
  /** The text on the server as far as this device knows, or the empty draft for a new work. */
  saved: Draft;
  /** The text with which the editor opened. Any difference from it was typed since then. */
  textAtOpen: Draft;
  /** The text that a new work was made from, for example that of another work. */
  madeFrom: Draft | null;
  /** Unsaved texts that were discarded or replaced. The last one is restored first. */
  discardedTexts: readonly Draft[];
  /** Saves without a response. They can still reach the server and overwrite a newer text. */
  unansweredSaves: readonly { text: string; at: number }[];
  /** When the last save succeeded, until the saved text has been loaded from the server. */
  savedAt: number | null;
  /** The saved text before that save. The server may still return it for a moment. */
  savedBefore: string | null;
};

const LONGEST_WAY_MS = 60 * 60_000;
/**
 * How long after a save a different text from the server counts as its version of that save, not as
 * a save from another device.
 */
const FRESH_MS = 10_000;

/** Whether a save without a response can still reach the server. */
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

/** Returns the text that is left when the author discards everything unsaved. */
const findOrigin = <Draft extends CreationDraft>({ madeFrom, saved }: Held<Draft>): Draft =>
  madeFrom ?? saved;

export const hasUnsavedText = ({ draft, saved }: Held): boolean => !isSameText(draft, saved);

/** Applies the editor's automatic change: a story without a cover gets a default one. */
const complete = <Draft extends CreationDraft>(text: Draft): Draft =>
  text.mode === AgentMode.Skit ? (SkitDraftHelper.setDefaultCover(text) as Draft) : text;

/** Whether the author hasn't changed the text. Automatic changes don't count. */
const isUntouched = (draft: CreationDraft, origin: CreationDraft): boolean =>
  isSameText(draft, origin) || isSameText(draft, complete(origin));

/**
 * Whether the editor opened with unsaved text. Runs on each keystroke, so it doesn't compare the
 * draft, which would be slow.
 */
export const isFromEarlierVisit = (held: Held): boolean =>
  !isSameText(held.textAtOpen, findOrigin(held));

function without<Item>(items: readonly Item[], index: number): readonly Item[] {
  return index < 0 ? items : items.filter((_, place) => place !== index);
}

/**
 * Takes in the text that the server returned. Unsaved text stays in the editor.
 * `isOwn`: this device wrote the server's text.
 * `isForeign`: it was written elsewhere, and the author has to choose between it and the unsaved
 * text.
 */
export function mergeSaved<Draft extends CreationDraft>(
  held: Held<Draft>,
  answer: Draft,
): { held: Held<Draft>; isForeign: boolean; isOwn: boolean } {
  const arrived = readWork(answer);
  const unansweredSaves = held.unansweredSaves.filter(mayArrive);
  const isSaved = readWork(held.saved) === arrived;
  const own = isSaved ? -1 : unansweredSaves.findIndex(({ text }) => text === arrived);
  // Shortly after a save, a different text counts as the server's version of it.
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
  // If an older save arrives late, the text that was saved after it must stay in the editor.
  const isSafe = isUntouched(held.draft, held.saved) && own < 0;
  if (isSafe || readWork(held.draft) === arrived) {
    // Keeps the object of an unchanged text, so that subscribers don't update and comparisons stay
    // cached.
    const keep = (text: Draft, next: Draft) => (isSameText(text, next) ? text : next);
    const isCompleted = isSafe && hasUnsavedText(held);
    const draft = keep(held.draft, isCompleted ? complete(answer) : answer);
    const textAtOpen = isCompleted ? keep(held.textAtOpen, answer) : draft;
    // An unanswered save may have overwritten this text before another device saved its own. The
    // text is then kept for restoring.
    const isInSight = isOwn || unansweredSaves.length === 0;
    const discardedTexts = isInSight ? now.discardedTexts : [...now.discardedTexts, held.draft];
    return { held: { ...now, draft, textAtOpen, discardedTexts }, isForeign: false, isOwn };
  }
  const isTypedNow = hasUnsavedText(held) && isSameText(held.textAtOpen, held.saved);
  const textAtOpen = isTypedNow ? answer : held.textAtOpen;
  return { held: { ...now, textAtOpen }, isForeign: !isOwn, isOwn };
}

/**
 * Starts another visit: unsaved text now counts as found on opening. An unchanged copy of another
 * work can then be discarded as a whole.
 */
export const beginVisit = <Draft extends CreationDraft>(held: Held<Draft>): Held<Draft> => ({
  ...held,
  textAtOpen: isUntouched(held.draft, held.saved) ? held.saved : held.draft,
  madeFrom: held.madeFrom && isSameText(held.draft, held.madeFrom) ? null : held.madeFrom,
});

/** Returns the text in the editor if replacing it would lose something. */
const listUnsaved = <Draft extends CreationDraft>(held: Held<Draft>): readonly Draft[] =>
  isUntouched(held.draft, findOrigin(held)) ? [] : [held.draft];

/** Puts another text into the editor. Unsaved text can be restored. */
export function replaceText<Draft extends CreationDraft>(
  held: Held<Draft>,
  draft: Draft,
): Held<Draft> {
  const unsaved = isSameText(held.draft, draft) ? [] : listUnsaved(held);
  const discardedTexts = [...held.discardedTexts, ...unsaved];
  return { ...held, draft, textAtOpen: draft, discardedTexts };
}

/**
 * Discards the text in the editor. It is restored last, so that alternating with `restoreText`
 * cycles through all texts.
 */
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

/** Removes one save of this text after its response. */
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

/** Whether this text was typed since the editor opened or its text was last replaced. */
const isTyped = <Draft extends CreationDraft>(text: Draft, { textAtOpen }: Held<Draft>) =>
  !isUntouched(text, textAtOpen);

/**
 * `before` is the state when the save began. Saving newly typed text drops the texts that were
 * discarded before the save, but not those discarded during it.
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

/** Drops the discarded texts when the author leaves a work that was never saved. */
export const forgetDiscarded = <Draft extends CreationDraft>(held: Held<Draft>): Held<Draft> =>
  held.discardedTexts.length > 0 ? { ...held, discardedTexts: [] } : held;
