import { AgentMode } from '@/shared/chat/sessions';
import { normalizeDraft } from '@/shared/creation/normalize-draft';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import type { CreationDraft } from '@/shared/creation/types';
import { getWorkFingerprint, isSameAuthorText, isSameText } from './isSameText';

/** What this device knows about the text of a work or a cast member. */
export type DraftTexts<Draft extends CreationDraft = CreationDraft> = {
  /** The text in the editor. */
  draft: Draft;
  /** The text on the server as far as this device knows, or the empty draft for a new work. */
  saved: Draft;
  /**
   * Unsaved texts that the author has discarded or replaced. They can be restored until the next
   * save, starting with the last one in the list.
   */
  discardedTexts: readonly Draft[];
  /** Whether the editor offers to discard unsaved text, such as that of an earlier visit. */
  isFromEarlierVisit: boolean;
  /**
   * True after the settings of the viewer's copy were reset to the original's. They count as
   * unsaved even if they equal `saved`.
   */
  isReset: boolean;
  /**
   * Saves without a response. They can still reach the server and overwrite a newer text. Each
   * `text` is a fingerprint.
   */
  unansweredSaves: readonly { text: string; at: number }[];
  /**
   * The last successful save, with the fingerprint of the text that it replaced on the server. Null
   * once the server has returned a text other than the replaced one.
   */
  lastSave: { replaced: string; at: number } | null;
};

const MAX_DELIVERY_MS = 60 * 60_000;
/**
 * For this long after a save, the server may return the replaced text, or its own version of the
 * saved one. Later, a different text counts as a save from another device.
 */
const JUST_SAVED_MS = 10_000;

/** Whether a save without a response can still reach the server. */
export const mayArrive = ({ at }: DraftTexts['unansweredSaves'][number]): boolean =>
  Date.now() - at < MAX_DELIVERY_MS;

export const createDraftTexts = <Draft extends CreationDraft>(saved: Draft): DraftTexts<Draft> => ({
  draft: saved,
  saved,
  discardedTexts: [],
  isFromEarlierVisit: false,
  isReset: false,
  unansweredSaves: [],
  lastSave: null,
});

const updateEachText = <Draft extends CreationDraft>(
  texts: DraftTexts<Draft>,
  update: (text: Draft) => Draft,
): DraftTexts<Draft> => ({
  ...texts,
  draft: update(texts.draft),
  saved: update(texts.saved),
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

export const hasUnsavedChanges = ({ draft, saved, isReset }: DraftTexts): boolean =>
  isReset || !isSameText(draft, saved);

/** Ignores the idea for the AI, which a new story stores in its draft. */
export const hasTextBesidesIdea = ({ draft, saved }: DraftTexts): boolean =>
  !isSameText(
    draft.mode === AgentMode.Skit ? SkitDraftHelper.setIdeaText(draft, '') : draft,
    saved,
  );

/** Adds the default cover, as the editor does for a story without a cover. */
const addDefaultCover = <Draft extends CreationDraft>(text: Draft): Draft =>
  text.mode === AgentMode.Skit ? (SkitDraftHelper.setDefaultCover(text) as Draft) : text;

/** Whether the author has left the saved text unchanged, apart from the default cover. */
const isUntouched = ({ draft, saved }: DraftTexts): boolean =>
  isSameText(draft, saved) || isSameText(draft, addDefaultCover(saved));

/** The action that the editor offers for unsaved or discarded text. */
export type UnsavedOffer = 'restoreDiscarded' | 'discardUnsaved' | null;

export function findOffer({ isFromEarlierVisit, discardedTexts }: DraftTexts): UnsavedOffer {
  if (isFromEarlierVisit) return 'discardUnsaved';
  return discardedTexts.length > 0 ? 'restoreDiscarded' : null;
}

/** Call this when the editor opens. */
export const startVisit = <Texts extends DraftTexts>(texts: Texts): Texts => ({
  ...texts,
  isFromEarlierVisit: !isUntouched(texts),
});

/** Whether the draft is the saved text, or one that was sent from here without a response. */
export const isKnownText = (
  { saved, unansweredSaves }: DraftTexts,
  draft: CreationDraft,
): boolean =>
  isSameAuthorText(saved, draft) ||
  unansweredSaves.some(({ text }) => text === getWorkFingerprint(draft));

/**
 * "conflict" if the author has to choose between the unsaved text of this device and a text that
 * was saved elsewhere, and "replaced" if the latter is now in the editor.
 */
export type MergeOutcome = 'conflict' | 'replaced' | null;

/**
 * Merges the text that the server returned into the texts of this device. Unsaved text stays in the
 * editor.
 */
export function mergeSaved<Draft extends CreationDraft>(
  current: DraftTexts<Draft>,
  serverDraft: Draft,
  follow: FollowServer<Draft> = (text) => text,
): { texts: DraftTexts<Draft>; outcome: MergeOutcome } {
  const { saved, lastSave } = current;
  const isKnown = isKnownText(current, serverDraft);
  // A text that this device already knows contains no new changes by the server.
  const texts = isKnown
    ? current
    : updateEachText(current, (text) => follow(text, saved, serverDraft));
  const isUnchanged = isSameAuthorText(texts.saved, serverDraft);
  const isJustSaved = lastSave !== null && Date.now() - lastSave.at < JUST_SAVED_MS;
  // The server still returns the text that the last save has replaced.
  if (isJustSaved && !isUnchanged && lastSave.replaced === getWorkFingerprint(serverDraft)) {
    return { texts: current, outcome: null };
  }

  // The text as the server received it, before it made changes of its own.
  const received = follow(serverDraft, serverDraft, saved);
  // Forget a save once it has arrived, because another device may save the same text later.
  const arrived = isUnchanged
    ? undefined
    : texts.unansweredSaves.find(({ text }) => text === getWorkFingerprint(received));
  const merged = {
    ...texts,
    saved: serverDraft,
    unansweredSaves: texts.unansweredSaves.filter((save) => save !== arrived && mayArrive(save)),
    lastSave: null,
  };
  // If the server has only trimmed the text or lacks the default cover, the author can continue.
  if (isUntouched(merged)) {
    return { texts: { ...merged, isFromEarlierVisit: false }, outcome: null };
  }
  // If the editor has added a default cover, the server's text gets one, too.
  const hasDefaultCover = isUntouched(texts) && !isSameText(texts.draft, texts.saved);
  const draft = hasDefaultCover ? addDefaultCover(serverDraft) : serverDraft;
  if (isSameAuthorText(texts.draft, serverDraft)) {
    return { texts: { ...merged, draft, isFromEarlierVisit: false }, outcome: null };
  }
  // If an older save has arrived late, the newer text stays in the editor.
  if (!isUnchanged && (isKnown || isKnownText(current, received))) {
    return { texts: merged, outcome: null };
  }
  // Right after a save, any other text is the server's own version of the saved one.
  const isFromElsewhere = !isUnchanged && !isJustSaved;
  if (isUntouched(texts)) {
    return { texts: { ...merged, draft }, outcome: isFromElsewhere ? 'replaced' : null };
  }
  const isFromEarlierVisit = isFromElsewhere || merged.isFromEarlierVisit;
  return {
    texts: { ...merged, isFromEarlierVisit },
    outcome: isFromElsewhere ? 'conflict' : null,
  };
}

/** Puts another text into the editor. Unsaved text that it replaces can be restored. */
export function replaceText<Draft extends CreationDraft>(
  texts: DraftTexts<Draft>,
  draft: Draft,
): DraftTexts<Draft> {
  const unsavedTexts = isUntouched(texts) ? [] : [texts.draft];
  const discardedTexts = [...texts.discardedTexts, ...unsavedTexts];
  return {
    ...texts,
    draft,
    discardedTexts: discardedTexts.filter((text) => !isSameText(text, draft)),
    isFromEarlierVisit: false,
    isReset: false,
  };
}

/** Returns to the saved text. */
export function discardText<Draft extends CreationDraft>(
  texts: DraftTexts<Draft>,
): DraftTexts<Draft> {
  const { discardedTexts, ...others } = replaceText(texts, texts.saved);
  // The discarded text is restored last, so that discarding and restoring in turn shows all texts.
  return {
    ...others,
    discardedTexts: [...discardedTexts.slice(-1), ...discardedTexts.slice(0, -1)],
  };
}

export const restoreText = <Draft extends CreationDraft>(
  texts: DraftTexts<Draft>,
): DraftTexts<Draft> => startVisit(replaceText(texts, texts.discardedTexts.at(-1) ?? texts.draft));

/** Updates the texts after a successful save. Text that was typed during the save stays unsaved. */
export const markSaved = <Draft extends CreationDraft>(
  texts: DraftTexts<Draft>,
  saved: Draft,
): DraftTexts<Draft> => ({
  ...texts,
  saved,
  discardedTexts: [],
  isFromEarlierVisit: false,
  isReset: false,
  lastSave: { replaced: getWorkFingerprint(texts.saved), at: Date.now() },
});

/**
 * Call this right before a text is sent. Call the returned function when the server responds, with
 * false if it refused the text. If there is no response, `mergeSaved` finds out later whether the
 * text arrived.
 */
export function startSaving<Draft extends CreationDraft>(
  sent: Draft,
  change: (update: (texts: DraftTexts<Draft>) => DraftTexts<Draft>) => void,
): (isSaved?: boolean) => void {
  const save = { text: getWorkFingerprint(sent), at: Date.now() };
  let discardedBefore: readonly Draft[] = [];
  change((texts) => {
    discardedBefore = texts.discardedTexts;
    return { ...texts, unansweredSaves: [...texts.unansweredSaves, save] };
  });
  return (isSaved = true) =>
    change((texts) => {
      const unansweredSaves = texts.unansweredSaves.filter((other) => other !== save);
      if (!isSaved) return { ...texts, unansweredSaves };
      // Text that was discarded during the save can still be restored.
      const discardedTexts = texts.discardedTexts.filter((text) => !discardedBefore.includes(text));
      return { ...markSaved(texts, sent), discardedTexts, unansweredSaves };
    });
}
