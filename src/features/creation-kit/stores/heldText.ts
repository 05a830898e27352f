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
  shown: Draft;
  /** What a work that the server lacks was made of, such as a copy. */
  made: Draft | null;
  /** Unsaved texts that the author let go of, the last one at the end. */
  aside: readonly Draft[];
  /** Saves without an answer, which can still arrive and put an older text over a newer one. */
  sent: readonly { text: string; at: number }[];
  /** Since when the server holds `saved`, until it has shown what it made of it. */
  savedAt: number | null;
  /** What it held before, and may still show for a moment. */
  savedOver: string | null;
};

const LONGEST_WAY_MS = 60 * 60_000;
/** Nobody saves on another device sooner. */
const FRESH_MS = 10_000;

/** No request is on its way for longer. */
export const mayArrive = ({ at }: Held['sent'][number]): boolean =>
  Date.now() - at < LONGEST_WAY_MS;

export const startHeld = <Draft extends CreationDraft>(saved: Draft): Held<Draft> => ({
  draft: saved,
  saved,
  shown: saved,
  made: null,
  aside: [],
  sent: [],
  savedAt: null,
  savedOver: null,
});

/** What the author gets back who lets go of everything unsaved. */
const findOrigin = <Draft extends CreationDraft>({ made, saved }: Held<Draft>): Draft =>
  made ?? saved;

export const hasUnsavedText = ({ draft, saved }: Held): boolean => !isSameText(draft, saved);

/** What an editor makes of a text by itself: a story without a cover gets one in its last step. */
const complete = <Draft extends CreationDraft>(text: Draft): Draft =>
  text.mode === AgentMode.Skit ? (SkitDraftHelper.setDefaultCover(text) as Draft) : text;

/** Whether nobody has written anything there, which can still be unsaved. */
const isUntouched = (draft: CreationDraft, origin: CreationDraft): boolean =>
  isSameText(draft, origin) || isSameText(draft, complete(origin));

/** Whether the editor has found an unsaved text. Asked at every letter, so it leaves the draft alone. */
export const isFromEarlierVisit = (held: Held): boolean =>
  !isSameText(held.shown, findOrigin(held));

function without<Item>(items: readonly Item[], index: number): readonly Item[] {
  return index < 0 ? items : items.filter((_, place) => place !== index);
}

/**
 * The server has told what it holds. The editor keeps what is unsaved here; `isForeign` when somebody
 * has to choose: the answer is a text that this device didn't write, and the server may lack this one.
 * `isOwn` when this device has written it.
 */
export function meetSaved<Draft extends CreationDraft>(
  held: Held<Draft>,
  answer: Draft,
): { held: Held<Draft>; isForeign: boolean; isOwn: boolean } {
  const arrived = readWork(answer);
  const sent = held.sent.filter(mayArrive);
  const isSaved = readWork(held.saved) === arrived;
  const own = isSaved ? -1 : sent.findIndex(({ text }) => text === arrived);
  // What the server made of the last save is that save.
  const isFresh = own < 0 && held.savedAt !== null && Date.now() - held.savedAt < FRESH_MS;
  const isOwn = isSaved || isFresh || own >= 0;
  if (isFresh && !isSaved && arrived === held.savedOver) return { held, isForeign: false, isOwn };
  const now = {
    ...held,
    saved: answer,
    made: null,
    aside: held.aside.filter((text) => !isSameText(text, answer)),
    sent: without(sent, own),
    savedAt: null,
    savedOver: null,
  };
  // An own text that comes late takes nothing from what was saved after it.
  const isSafe = isUntouched(held.draft, held.saved) && own < 0;
  if (isSafe || readWork(held.draft) === arrived) {
    // The same text stays the same object: nobody has to read it again.
    const keep = (text: Draft, next: Draft) => (isSameText(text, next) ? text : next);
    const isCompleted = isSafe && hasUnsavedText(held);
    const draft = keep(held.draft, isCompleted ? complete(answer) : answer);
    const shown = isCompleted ? keep(held.shown, answer) : draft;
    // Such a text can also have put the saved one out of sight of who has saved this.
    const aside = isOwn || sent.length === 0 ? now.aside : [...now.aside, held.draft];
    return { held: { ...now, draft, shown, aside }, isForeign: false, isOwn };
  }
  const isTypedNow = hasUnsavedText(held) && isSameText(held.shown, held.saved);
  const shown = isTypedNow ? answer : held.shown;
  return { held: { ...now, shown }, isForeign: !isOwn, isOwn };
}

/** Another visit begins: what is unsaved now is what it finds. An unwanted copy can go as a whole. */
export const visit = <Draft extends CreationDraft>(held: Held<Draft>): Held<Draft> => ({
  ...held,
  shown: isUntouched(held.draft, held.saved) ? held.saved : held.draft,
  made: held.made && isSameText(held.draft, held.made) ? null : held.made,
});

/** The text in the editor, where another one would end it. */
const listUnsaved = <Draft extends CreationDraft>(held: Held<Draft>): readonly Draft[] =>
  isUntouched(held.draft, findOrigin(held)) ? [] : [held.draft];

/** Puts another text into the editor; an unsaved one can be taken back. */
export function replaceText<Draft extends CreationDraft>(
  held: Held<Draft>,
  draft: Draft,
): Held<Draft> {
  const aside = isSameText(held.draft, draft) ? held.aside : [...held.aside, ...listUnsaved(held)];
  return { ...held, draft, shown: draft, aside };
}

/** Behind what was let go of before: pressed in turn with `takeBack`, each text comes by. */
export function letGo<Draft extends CreationDraft>(held: Held<Draft>): Held<Draft> {
  const origin = findOrigin(held);
  return { ...held, draft: origin, shown: origin, aside: [...listUnsaved(held), ...held.aside] };
}

export function takeBack<Draft extends CreationDraft>(held: Held<Draft>): Held<Draft> {
  const back = held.aside.at(-1);
  if (!back) return held;
  const aside = [...listUnsaved(held), ...held.aside.slice(0, -1)];
  return { ...held, draft: back, shown: back, aside };
}

export const markSent = <Draft extends CreationDraft>(
  held: Held<Draft>,
  draft: Draft,
): Held<Draft> => ({
  ...held,
  sent: [...held.sent, { text: readWork(draft), at: Date.now() }],
});

/** One save of that text has been answered. */
export const endSent = <Draft extends CreationDraft>(
  held: Held<Draft>,
  draft: Draft,
): Held<Draft> => ({
  ...held,
  sent: without(
    held.sent,
    held.sent.findIndex(({ text }) => text === readWork(draft)),
  ),
});

/** Whether this text has been typed since another one was put away. */
export const isTyped = <Draft extends CreationDraft>(text: Draft, { shown }: Held<Draft>) =>
  !isUntouched(text, shown);

/**
 * `before` is how things stood when the save began. What its author had let go of is given up with the
 * first save of something newly typed; what was let go of during it stays.
 */
export function markSaved<Draft extends CreationDraft>(
  held: Held<Draft>,
  saved: Draft,
  before: Held<Draft>,
): Held<Draft> {
  const isReplaced = held.shown !== before.shown && !isSameText(held.shown, saved);
  return {
    ...endSent(held, saved),
    saved,
    shown: isReplaced ? held.shown : saved,
    made: null,
    aside: isTyped(saved, before)
      ? held.aside.filter((draft) => !before.aside.includes(draft))
      : held.aside,
    savedAt: Date.now(),
    savedOver: readWork(held.saved),
  };
}

/** Whoever leaves a work that was never saved has given up what they let go of. */
export const leave = <Draft extends CreationDraft>(held: Held<Draft>): Held<Draft> =>
  held.aside.length > 0 ? { ...held, aside: [] } : held;
