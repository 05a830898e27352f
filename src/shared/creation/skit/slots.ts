import { trimText } from '@/shared/util/text';
import { SKIT_CHARACTER_MAX_COUNT, type SkitCastSlot, type SkitDraft } from '../types';
import { isPlayerSlot, isSkitPlayerSelfSlot } from './cast';
import { getProfile, patchProfile } from './profile';

export const FULL_CAST_TEXT = `参演角色最多 ${SKIT_CHARACTER_MAX_COUNT} 位`;

/** Throws if the cast is already full. The player character counts as well. */
export function assertCharacterCount(draft: SkitDraft): void {
  if (getProfile(draft).characters.length >= SKIT_CHARACTER_MAX_COUNT) {
    throw new Error(FULL_CAST_TEXT);
  }
}

/** Whether the given slot can take a character. A full cast still allows replacements. */
export function hasRoomInCast(draft: SkitDraft, slotId = ''): boolean {
  const { characters } = getProfile(draft);
  const isTaken = isSkitPlayerSelfSlot(slotId)
    ? characters.some(isPlayerSlot)
    : findSlot(draft, slotId) !== undefined;
  return isTaken || characters.length < SKIT_CHARACTER_MAX_COUNT;
}

/**
 * The slot for users who play as themselves is never stored, so its card and role can't be edited.
 */
export function assertNotPlayerSelf(slotId: string): void {
  if (isSkitPlayerSelfSlot(slotId)) throw new Error('请先设置玩家角色名');
}

export function findSlot(draft: SkitDraft, slotId: string): SkitCastSlot | undefined {
  return getProfile(draft).characters.find((slot) => slot.id === slotId);
}

export function appendSlot(draft: SkitDraft, slot: SkitCastSlot): SkitDraft {
  return patchProfile(draft, { characters: [...getProfile(draft).characters, slot] });
}

export function updateCharacterById(
  draft: SkitDraft,
  slotId: string,
  change: (slot: SkitCastSlot) => SkitCastSlot,
): SkitDraft {
  if (!findSlot(draft, slotId)) return draft;
  const { characters } = getProfile(draft);
  return patchProfile(draft, {
    characters: characters.map((slot) => (slot.id === slotId ? change(slot) : slot)),
  });
}

/** Removes the field if the role is empty. */
export function withRole(slot: SkitCastSlot, role: string | undefined): SkitCastSlot {
  const { role: _, ...rest } = slot;
  const trimmed = trimText(role);
  return trimmed ? { ...rest, role: trimmed } : rest;
}
