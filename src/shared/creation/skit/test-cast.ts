import { SkitCharacterType } from '@/shared/chat/sessions';
import { deepFreeze } from '../deep-freeze';
import type { SkitCastSlot, SkitDraft } from '../types';
import { createSkitCharacterCard } from './cards';
import { createEmptyDraft, patchProfile } from './profile';

/** Returns a cast member for tests. By default, its id is its name. */
export function npc(nickname: string, fields: Partial<SkitCastSlot> = {}): SkitCastSlot {
  const card = createSkitCharacterCard({ nickname });
  return { id: nickname, type: SkitCharacterType.Npc, card, ...fields };
}

export function player(nickname: string, fields: Partial<SkitCastSlot> = {}): SkitCastSlot {
  return npc(nickname, { type: SkitCharacterType.Player, ...fields });
}

/** Returns a frozen draft, so that a test fails if an operation changes its argument. */
export function draftWithCast(...characters: SkitCastSlot[]): SkitDraft {
  return deepFreeze(patchProfile(createEmptyDraft(), { characters }));
}

export function namesOf(draft: SkitDraft): string[] {
  return draft.profile.characters.map((slot) => slot.card.userFields.nickname);
}
