import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import { type CharacterDraftPatch, mergeCreationDraftPatch } from '@/shared/creation/draft-patch';
import {
  createSkitCharacterCard,
  skitCharacterCardToCharacterDraft,
} from '@/shared/creation/skit/cards';
import type { CharacterDraft, SkitCharacterCard } from '@/shared/creation/types';
import { nextOpeningNumber, type OpenDraft } from './createDraftShelf';
import {
  createDraftTexts,
  type DraftTexts,
  hasUnsavedChanges,
  markSaved,
  startSaving,
  startVisit,
} from './draftTexts';
import { flushOpenForms } from './openForms';
import { useSkitCreateStore } from './useSkitCreateStore';

/**
 * The draft of a cast member in the open story. Its `saved` text is the one that was last written
 * into the story, including the fields that the story's card lacks.
 */
export type MemberDraft = DraftTexts<CharacterDraft> & {
  /** Identifies the draft, and the library work that is made from it. */
  workKey: number;
  /**
   * The id of the library work that was made from this member but hasn't replaced it in the cast
   * yet.
   */
  targetUserId?: string;
  /** The ids of the author's newest works from before the member was first sent to the library. */
  worksBefore?: readonly string[];
  /** The id of the deleted character to which the member was bound, if any. */
  deletedUserId?: string;
};

/** Replaces a missing draft, because the page of a removed member can stay open for a moment. */
const MISSING_MEMBER: MemberDraft = { ...createDraftTexts(CHARACTER_DRAFT_DEFAULT), workKey: 0 };

export const selectMember =
  (memberKey: string) =>
  ({ members }: Pick<OpenDraft, 'members'>): MemberDraft =>
    members[memberKey] ?? MISSING_MEMBER;

export const readMember = (memberKey: string) =>
  selectMember(memberKey)(useSkitCreateStore.getState());

function writeMember(memberKey: string, member?: MemberDraft): void {
  const { [memberKey]: _, ...others } = useSkitCreateStore.getState().members;
  useSkitCreateStore.setState({ members: member ? { ...others, [memberKey]: member } : others });
}

/**
 * Opens the draft of a cast member. Updates it with the member's card in the story, which may have
 * another name, unless the draft has unsaved text.
 */
export function openMember(
  memberKey: string,
  card: SkitCharacterCard = createSkitCharacterCard({ nickname: '新角色' }),
): void {
  const member = readMember(memberKey);
  if (member === MISSING_MEMBER) {
    const texts = createDraftTexts(skitCharacterCardToCharacterDraft(card));
    writeMember(memberKey, { ...texts, workKey: nextOpeningNumber() });
    return;
  }
  const saved = mergeCreationDraftPatch({}, member.saved, card) as CharacterDraft;
  const draft = hasUnsavedChanges(member) ? member.draft : saved;
  writeMember(memberKey, startVisit({ ...member, draft, saved }));
}

/**
 * Starts the draft of a member whose character was deleted. Replaces the draft of the slot's
 * previous member, but not one with text about this member.
 */
export function startUnboundMember(slotId: string, card: SkitCharacterCard, deletedUserId: string) {
  if (readMember(slotId).deletedUserId === deletedUserId) return;
  writeMember(slotId);
  openMember(slotId, card);
  writeMember(slotId, { ...readMember(slotId), deletedUserId });
}

/** Applies a function of `draftTexts`, such as `discardText`, to a cast member. */
export function changeMember(
  memberKey: string,
  change: (texts: DraftTexts<CharacterDraft>) => DraftTexts<CharacterDraft>,
): void {
  flushOpenForms();
  const member = readMember(memberKey);
  if (member !== MISSING_MEMBER) writeMember(memberKey, { ...member, ...change(member) });
}

export function patchMember(memberKey: string, patch: CharacterDraftPatch): void {
  const member = readMember(memberKey);
  if (member === MISSING_MEMBER) return;
  const draft = mergeCreationDraftPatch({}, member.draft, patch) as CharacterDraft;
  writeMember(memberKey, { ...member, draft });
}

/** Moves the draft to the cast slot that now contains the member. Editing continues there. */
export function moveMember(memberKey: string, slotId: string): void {
  const member = readMember(memberKey);
  writeMember(memberKey);
  writeMember(slotId, { ...member, ...markSaved(member, member.draft) });
}

export const removeMemberDraft = (memberKey: string): void => writeMember(memberKey);

/**
 * Records the progress of sending a member to the library, so that the app can continue after a
 * restart. Records nothing once the draft is gone, for example because another story is open.
 */
export function recordMember(memberKey: string, sent: CharacterDraft) {
  const state = readMember(memberKey);
  const update = (change: (member: MemberDraft) => Partial<MemberDraft>) => {
    const member = readMember(memberKey);
    if (member.workKey === state.workKey) writeMember(memberKey, { ...member, ...change(member) });
  };
  return {
    state,
    startSaving: () => startSaving(sent, update),
    setWorksBefore: (worksBefore: readonly string[]) => update(() => ({ worksBefore })),
    setTargetUserId: (targetUserId: string) => update(() => ({ targetUserId })),
  };
}
