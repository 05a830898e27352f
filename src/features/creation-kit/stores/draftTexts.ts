import { AgentMode } from '@/shared/chat/sessions';
import { normalizeDraft } from '@/shared/creation/normalize-draft';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import type { CreationDraft } from '@/shared/creation/types';
import { getWorkFingerprint, isSameText } from './isSameText';

/** The texts of a work that this device stores: the edited, the saved and the discarded ones. */
export type DraftTexts<Draft extends CreationDraft = CreationDraft> = {
  /** The text in the editor. */
  draft: Draft;
  /** The text on the server as far as this device knows, or the empty draft for a new work. */
  saved: Draft;
  /** The text with which the editor opened. It is updated when the text is saved or replaced. */
  textAtOpen: Draft;
  /** The text that a new work was made from, for example the text of another work. */
  madeFrom: Draft | null;
  /** Unsaved texts that were discarded or replaced. The last one is restored first. */
  discardedTexts: readonly Draft[];
  /**
   * Saves without a response. They can still reach the server and overwrite a newer text. Each
   * `text` is a fingerprint.
   */
  unansweredSaves: readonly { text: string; at: number }[];
  /**
   * The time of the last successful save. Null if there was none, or if the saved text has been
   * loaded from the server since.
   */
  savedAt: number | null;
  /**
   * The fingerprint of the previous `saved`. For a moment after a save, the server may still return
   * that old text.
   */
  savedBefore: string | null;
};

const MAX_DELIVERY_MS = 60 * 60_000;
/**
 * The server may adapt a text when saving it. For this long after a save, a different text from the
 * server counts as the adapted one. Later, it counts as a save from another device.
 */
const JUST_SAVED_MS = 10_000;

/** Whether a save without a response can still reach the server. */
export const mayArrive = ({ at }: DraftTexts['unansweredSaves'][number]): boolean =>
  Date.now() - at < MAX_DELIVERY_MS;

export const createDraftTexts = <Draft extends CreationDraft>(saved: Draft): DraftTexts<Draft> => ({
  draft: saved,
  saved,
  textAtOpen: saved,
  madeFrom: null,
  discardedTexts: [],
  unansweredSaves: [],
  savedAt: null,
  savedBefore: null,
});

const updateEachText = <Draft extends CreationDraft>(
  texts: DraftTexts<Draft>,
  update: (text: Draft) => Draft,
): DraftTexts<Draft> => ({
  ...texts,
  draft: update(texts.draft),
  saved: update(texts.saved),
  textAtOpen: update(texts.textAtOpen),
  madeFrom: texts.madeFrom && update(texts.madeFrom),
  discardedTexts: texts.discardedTexts.map(update),
});

/** Fills the fields that texts stored by an older version of the app may lack. */
export function fillStoredTexts<Texts extends DraftTexts>(stored: Texts): Texts {
  const texts = { ...createDraftTexts(stored.saved), ...stored };
  return { ...texts, ...updateEachText(texts, normalizeDraft) };
}

/**
 * Takes over what the server has changed on its own since it returned `base`. Otherwise, such
 * changes would count as edits from another device.
 */
export type FollowServer<Draft> = (text: Draft, base: Draft, serverDraft: Draft) => Draft;

/** Returns the text that the editor shows after the author has discarded all unsaved text. */
const findOrigin = <Draft extends CreationDraft>({ madeFrom, saved }: DraftTexts<Draft>): Draft =>
  madeFrom ?? saved;

export const hasUnsavedText = ({ draft, saved }: DraftTexts): boolean => !isSameText(draft, saved);

/** Applies the editor's automatic change: a story without a cover gets a default one. */
const complete = <Draft extends CreationDraft>(text: Draft): Draft =>
  text.mode === AgentMode.Skit ? (SkitDraftHelper.setDefaultCover(text) as Draft) : text;

/** Whether the author has left the text unchanged. Automatic changes don't count. */
const isUntouched = (draft: CreationDraft, origin: CreationDraft): boolean =>
  isSameText(draft, origin) || isSameText(draft, complete(origin));

/**
 * Whether the editor opened with unsaved text or has restored some. Runs on each keystroke, so it
 * doesn't compare the draft, which would be slow.
 */
export const isFromEarlierVisit = (texts: DraftTexts): boolean =>
  !isSameText(texts.textAtOpen, findOrigin(texts));

function without<Item>(items: readonly Item[], index: number): readonly Item[] {
  return index < 0 ? items : items.filter((_, i) => i !== index);
}

/**
 * Merges the text that the server returned into the texts of this device. Unsaved text stays in the
 * editor.
 * `isOwn` is true if the server's text comes from this device or was already known. `hasConflict` is
 * true if it was saved elsewhere and the author has to choose between it and the unsaved text.
 */
export function mergeSaved<Draft extends CreationDraft>(
  current: DraftTexts<Draft>,
  serverDraft: Draft,
  follow: FollowServer<Draft> = (text) => text,
): { texts: DraftTexts<Draft>; hasConflict: boolean; isOwn: boolean } {
  const serverFingerprint = getWorkFingerprint(serverDraft);
  const { saved, savedBefore } = current;
  const sentTexts = current.unansweredSaves.map(({ text }) => text);
  const knownTexts = [getWorkFingerprint(saved), savedBefore, ...sentTexts];
  // A text that this device already knows contains no new changes by the server.
  const texts = knownTexts.includes(serverFingerprint)
    ? current
    : updateEachText(current, (text) => follow(text, saved, serverDraft));
  const unansweredSaves = texts.unansweredSaves.filter(mayArrive);
  const isKnown = getWorkFingerprint(texts.saved) === serverFingerprint;
  // The text as the server received it, before it made changes of its own.
  const arrivedText = getWorkFingerprint(follow(serverDraft, serverDraft, saved));
  const arrivedIndex = isKnown
    ? -1
    : unansweredSaves.findIndex(({ text }) => [serverFingerprint, arrivedText].includes(text));
  const wasJustSaved =
    arrivedIndex < 0 && texts.savedAt !== null && Date.now() - texts.savedAt < JUST_SAVED_MS;
  const isOwn = isKnown || wasJustSaved || arrivedIndex >= 0;
  if (wasJustSaved && !isKnown && serverFingerprint === texts.savedBefore) {
    return { texts, hasConflict: false, isOwn };
  }
  const merged = {
    ...texts,
    saved: serverDraft,
    madeFrom: null,
    discardedTexts: texts.discardedTexts.filter((text) => !isSameText(text, serverDraft)),
    unansweredSaves: without(unansweredSaves, arrivedIndex),
    savedAt: null,
    savedBefore: null,
  };
  // If the server's text is an older save that arrived late, the newer text stays in the editor.
  const canReplace = isUntouched(texts.draft, texts.saved) && arrivedIndex < 0;
  if (canReplace || getWorkFingerprint(texts.draft) === serverFingerprint) {
    // Keeps the object of an unchanged text, so that subscribers don't update and comparisons stay
    // cached.
    const keep = (text: Draft, next: Draft) => (isSameText(text, next) ? text : next);
    const isCompleted = canReplace && hasUnsavedText(texts);
    const draft = keep(texts.draft, isCompleted ? complete(serverDraft) : serverDraft);
    const textAtOpen = isCompleted ? keep(texts.textAtOpen, serverDraft) : draft;
    // An unanswered save may have overwritten this device's text before the other device loaded the
    // work. The other device then never showed the text, so the author can still restore it here.
    const mayBeUnseen = !isOwn && unansweredSaves.length > 0;
    const discardedTexts = mayBeUnseen
      ? [...merged.discardedTexts, texts.draft]
      : merged.discardedTexts;
    return { texts: { ...merged, draft, textAtOpen, discardedTexts }, hasConflict: false, isOwn };
  }
  const isFromThisVisit = hasUnsavedText(texts) && isSameText(texts.textAtOpen, texts.saved);
  const textAtOpen = isFromThisVisit ? serverDraft : texts.textAtOpen;
  return { texts: { ...merged, textAtOpen }, hasConflict: !isOwn, isOwn };
}

/**
 * Updates the texts when another visit to the work starts. Unsaved text then counts as text from an
 * earlier visit. If a new work still equals the text that it was made from, the author can now
 * discard that text as well.
 */
export const startVisit = <Draft extends CreationDraft>(
  texts: DraftTexts<Draft>,
): DraftTexts<Draft> => ({
  ...texts,
  textAtOpen: isUntouched(texts.draft, texts.saved) ? texts.saved : texts.draft,
  madeFrom: texts.madeFrom && isSameText(texts.draft, texts.madeFrom) ? null : texts.madeFrom,
});

/**
 * Lists the text in the editor if the author has changed it. Otherwise, the list is empty, because
 * replacing the text would lose nothing.
 */
const listUnsaved = <Draft extends CreationDraft>(texts: DraftTexts<Draft>): readonly Draft[] =>
  isUntouched(texts.draft, findOrigin(texts)) ? [] : [texts.draft];

/** Puts another text into the editor. If the previous text was unsaved, it can be restored. */
export function replaceText<Draft extends CreationDraft>(
  texts: DraftTexts<Draft>,
  draft: Draft,
): DraftTexts<Draft> {
  const unsaved = isSameText(texts.draft, draft) ? [] : listUnsaved(texts);
  const discardedTexts = [...texts.discardedTexts, ...unsaved];
  return { ...texts, draft, textAtOpen: draft, discardedTexts };
}

/**
 * Discards the text in the editor. `restoreText` restores it after all other discarded texts, so
 * that discarding and restoring in turn shows every text.
 */
export function discardText<Draft extends CreationDraft>(
  texts: DraftTexts<Draft>,
): DraftTexts<Draft> {
  const origin = findOrigin(texts);
  return {
    ...texts,
    draft: origin,
    textAtOpen: origin,
    discardedTexts: [...listUnsaved(texts), ...texts.discardedTexts],
  };
}

export function restoreText<Draft extends CreationDraft>(
  texts: DraftTexts<Draft>,
): DraftTexts<Draft> {
  const restored = texts.discardedTexts.at(-1);
  if (!restored) return texts;
  const discardedTexts = [...listUnsaved(texts), ...texts.discardedTexts.slice(0, -1)];
  return { ...texts, draft: restored, textAtOpen: restored, discardedTexts };
}

export const addUnanswered = <Draft extends CreationDraft>(
  texts: DraftTexts<Draft>,
  draft: Draft,
): DraftTexts<Draft> => ({
  ...texts,
  unansweredSaves: [...texts.unansweredSaves, { text: getWorkFingerprint(draft), at: Date.now() }],
});

/** Removes one unanswered save of this text. */
export const removeUnanswered = <Draft extends CreationDraft>(
  texts: DraftTexts<Draft>,
  draft: Draft,
): DraftTexts<Draft> => ({
  ...texts,
  unansweredSaves: without(
    texts.unansweredSaves,
    texts.unansweredSaves.findIndex(({ text }) => text === getWorkFingerprint(draft)),
  ),
});

/** Whether the text has changes that the author made since `textAtOpen`. */
const isChangedSinceOpen = <Draft extends CreationDraft>(
  text: Draft,
  { textAtOpen }: DraftTexts<Draft>,
) => !isUntouched(text, textAtOpen);

/**
 * Updates the texts after a successful save; `before` is their state when the save began. If the
 * saved text was newly typed, drops the texts that were discarded before the save, but not those
 * discarded during it.
 */
export function markSaved<Draft extends CreationDraft>(
  texts: DraftTexts<Draft>,
  saved: Draft,
  before: DraftTexts<Draft>,
): DraftTexts<Draft> {
  const isReplaced = texts.textAtOpen !== before.textAtOpen && !isSameText(texts.textAtOpen, saved);
  return {
    ...removeUnanswered(texts, saved),
    saved,
    textAtOpen: isReplaced ? texts.textAtOpen : saved,
    madeFrom: null,
    discardedTexts: isChangedSinceOpen(saved, before)
      ? texts.discardedTexts.filter((draft) => !before.discardedTexts.includes(draft))
      : texts.discardedTexts,
    savedAt: Date.now(),
    savedBefore: getWorkFingerprint(texts.saved),
  };
}

export const dropDiscardedTexts = <Draft extends CreationDraft>(
  texts: DraftTexts<Draft>,
): DraftTexts<Draft> =>
  texts.discardedTexts.length > 0 ? { ...texts, discardedTexts: [] } : texts;
