import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import { type CharacterDraftPatch, mergeCreationDraftPatch } from '@/shared/creation/draft-patch';
import {
  createSkitCharacterCard,
  skitCharacterCardToCharacterDraft,
} from '@/shared/creation/skit/cards';
import type { CharacterDraft, SkitCharacterCard } from '@/shared/creation/types';
import { nextOpeningNumber, type OpenDraft } from './createDraftShelf';
import { addUnanswered, type Held, markSaved, removeUnanswered, startHeld } from './heldText';
import { isSameText } from './isSameWork';
import { flushOpenForms } from './openForms';
import { useSkitCreateStore } from './useSkitCreateStore';

/**
 * A member of the open story's cast while it is edited. What is saved is the card in the story, which
 * holds less than a character: `madeFrom` is the whole text that the card was made of.
 */
export type MemberDraft = Held<CharacterDraft> & {
  /** Tells apart the works that are made of the members. */
  workKey: number;
  /** The work in the library, once it is made, until it takes the member's place. */
  targetUserId?: string;
  /** The author's works before it was first sent: another one since may be it. */
  worksBefore?: readonly string[];
};

/** Its page can outlive the draft for a moment. */
const GONE: MemberDraft = { ...startHeld(CHARACTER_DRAFT_DEFAULT), workKey: 0 };

export const selectMember =
  (place: string) =>
  ({ members }: Pick<OpenDraft, 'members'>): MemberDraft =>
    members[place] ?? GONE;

export const readMember = (place: string) => selectMember(place)(useSkitCreateStore.getState());

function writeMember(place: string, member?: MemberDraft): void {
  const { [place]: _, ...others } = useSkitCreateStore.getState().members;
  useSkitCreateStore.setState({ members: member ? { ...others, [place]: member } : others });
}

/** Goes on with what was left there. Of a member that only the story has changed since, its card counts. */
export function openMember(
  place: string,
  card: SkitCharacterCard = createSkitCharacterCard({ nickname: '新角色' }),
): void {
  const held = readMember(place);
  const saved = skitCharacterCardToCharacterDraft(card);
  if (held === GONE) {
    writeMember(place, { ...startHeld(saved), workKey: nextOpeningNumber() });
    return;
  }
  let { draft, madeFrom } = held;
  if (!isSameText(held.saved, saved)) {
    const isTyped = !isSameText(draft, madeFrom ?? held.saved);
    if (!isTyped) draft = mergeCreationDraftPatch({}, draft, card) as CharacterDraft;
    madeFrom = isTyped ? null : draft;
  }
  writeMember(place, { ...held, draft, madeFrom, saved, textAtOpen: draft });
}

/** For what `heldText` does to the texts of an editor, such as `discardText`. */
export function changeMember(
  place: string,
  change: (held: Held<CharacterDraft>) => Held<CharacterDraft>,
): void {
  flushOpenForms();
  const held = readMember(place);
  if (held !== GONE) writeMember(place, { ...held, ...change(held) });
}

export function patchMember(place: string, patch: CharacterDraftPatch): void {
  const held = readMember(place);
  if (held === GONE) return;
  const draft = mergeCreationDraftPatch({}, held.draft, patch) as CharacterDraft;
  writeMember(place, { ...held, draft });
}

/** The editing goes on in the slot that the draft has been written into. */
export function moveMember(place: string, slot: string, card?: SkitCharacterCard): void {
  const held = readMember(place);
  writeMember(place);
  const saved = card ? skitCharacterCardToCharacterDraft(card) : held.draft;
  writeMember(slot, {
    ...held,
    ...markSaved(held, held.draft, held),
    saved,
    madeFrom: held.draft,
    unansweredSaves: held.unansweredSaves, // what is on its way to the library stays
  });
}

export const endMember = (place: string): void => writeMember(place);

/**
 * For a member that is sent into the library: what the next run of the app has to know of it. Nothing is
 * noted once another story is open.
 */
export function recordMember(place: string, sent: CharacterDraft) {
  const held = readMember(place);
  const update = (change: (member: MemberDraft) => Partial<MemberDraft>) => {
    const member = readMember(place);
    if (member.workKey === held.workKey) writeMember(place, { ...member, ...change(member) });
  };
  return {
    held,
    startSaving: () => {
      update((member) => addUnanswered(member, sent));
      return () => update((member) => removeUnanswered(member, sent));
    },
    setWorksBefore: (worksBefore: readonly string[]) => update(() => ({ worksBefore })),
    setTargetUserId: (targetUserId: string) => update(() => ({ targetUserId })),
  };
}
