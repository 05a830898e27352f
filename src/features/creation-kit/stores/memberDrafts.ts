import { create } from 'zustand';
import { registerOtherUserReset } from '@/platform/session/userScopedStores';
import { keepForUser, keepSoon } from '@/platform/storage/keepForUser';
import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import { type CharacterDraftPatch, mergeCreationDraftPatch } from '@/shared/creation/draft-patch';
import {
  createSkitCharacterCard,
  skitCharacterCardToCharacterDraft,
} from '@/shared/creation/skit/cards';
import type { CharacterDraft, SkitCharacterCard } from '@/shared/creation/types';
import { isWorkHeld, nextOpeningNumber, registerKeeper } from './createDraftShelf';

type MemberDraft = {
  draft: CharacterDraft;
  /** Tells apart the works that are made of the members. */
  workKey: number;
  /** The slot's card when it was last the same as the draft; null once the editing is over. */
  card: string | null;
};

/**
 * Members of a story's cast while they are edited, by story and slot. Leaving the editor asks nothing
 * and so costs nothing: what wasn't written back is there when the same member is opened again.
 */
export const useMemberDrafts = create<Record<string, MemberDraft>>()(() => ({}));

registerOtherUserReset(() => useMemberDrafts.setState({}, true));

/** A card holds less than a character: what it lacks waits here, also after the card was written. */
const isWorthKeeping = ({ draft, card }: MemberDraft) =>
  card !== null &&
  JSON.stringify(draft) !== JSON.stringify(skitCharacterCardToCharacterDraft(JSON.parse(card)));

const listKept = () =>
  Object.entries(useMemberDrafts.getState()).filter(([, member]) => isWorthKeeping(member));

// Their places name the story.
registerKeeper(({ workKey }) => listKept().some(([place]) => place.startsWith(`${workKey}:`)));
keepForUser<MemberDraft>({
  name: 'member',
  read: () => new Map(listKept().filter(([place]) => isWorkHeld(Number.parseInt(place, 10)))),
  restore: (kept) => useMemberDrafts.setState((held) => ({ ...Object.fromEntries(kept), ...held })),
});
useMemberDrafts.subscribe(keepSoon);

/** Its page can outlive the draft for a moment. */
const GONE: MemberDraft = { draft: CHARACTER_DRAFT_DEFAULT, workKey: 0, card: null };

export const selectMember = (place: string) => (held: Record<string, MemberDraft>) =>
  held[place] ?? GONE;

export const readMember = (place: string) => selectMember(place)(useMemberDrafts.getState());

/** Goes on with the place's draft, unless the story has got another card there since. */
export function openMember(
  place: string,
  card: SkitCharacterCard = createSkitCharacterCard({ nickname: '新角色' }),
): void {
  const begunWith = JSON.stringify(card);
  if (readMember(place).card === begunWith) return;
  const draft = skitCharacterCardToCharacterDraft(card);
  useMemberDrafts.setState({ [place]: { draft, workKey: nextOpeningNumber(), card: begunWith } });
}

export function patchMember(place: string, patch: CharacterDraftPatch): void {
  const held = useMemberDrafts.getState()[place];
  if (!held) return;
  const draft = mergeCreationDraftPatch({}, held.draft, patch) as CharacterDraft;
  useMemberDrafts.setState({ [place]: { ...held, draft } });
}

/** The editing goes on in the slot that the draft has been written into. */
export function moveMember(place: string, slotPlace: string, card?: SkitCharacterCard): void {
  const held = readMember(place);
  endMember(place);
  useMemberDrafts.setState({ [slotPlace]: { ...held, card: JSON.stringify(card) ?? null } });
}

export function endMember(place: string): void {
  useMemberDrafts.setState({ [place]: { ...readMember(place), card: null } });
}
