import { trimText, truncateText } from '@/shared/util/text';
import { SKIT_TITLE_MAX_LEN, type SkitCharacterCard, type SkitDraft } from '../types';
import { createSkitCharacterCard, withNickname } from './cards';
import { isPlayerSlot, isSkitPlayerSelfSlot } from './cast';
import { listCharacterNames, requireName, withUniqueName } from './names';
import { clearPlayerCharacter, createPlayerCharacter, upsertPlayerCharacter } from './player';
import { getProfile, patchProfile } from './profile';
import { assertNotPlayerSelf, findSlot, updateCharacterById, withRole } from './slots';

export function updateCharacterCard(
  draft: SkitDraft,
  slotId: string,
  card: SkitCharacterCard,
): SkitDraft {
  assertNotPlayerSelf(slotId);
  const renamedCard = withUniqueName(draft, card, requireName(card.userFields.nickname), slotId);
  return updateCharacterById(draft, slotId, (slot) => ({ ...slot, card: renamedCard }));
}

export function updateCharacterRole(draft: SkitDraft, slotId: string, role: string): SkitDraft {
  assertNotPlayerSelf(slotId);
  return updateCharacterById(draft, slotId, (slot) => withRole(slot, role));
}

export function updateCharacterNickname(
  draft: SkitDraft,
  slotId: string,
  nickname: string,
): SkitDraft {
  const name = trimText(truncateText(trimText(nickname), SKIT_TITLE_MAX_LEN));
  if (isSkitPlayerSelfSlot(slotId)) return name ? makeCustomPlayer(draft, name) : draft;
  if (!name) return clearNickname(draft, slotId);
  if (listCharacterNames(draft, slotId).includes(name)) {
    throw new Error(`角色名「${name}」重复，请换一个`);
  }
  return updateCharacterById(draft, slotId, (slot) => ({
    ...slot,
    card: withNickname(slot.card, name),
  }));
}

function makeCustomPlayer(draft: SkitDraft, name: string): SkitDraft {
  const card = withUniqueName(draft, createSkitCharacterCard(), name);
  return upsertPlayerCharacter(draft, createPlayerCharacter(card));
}

/** A player character without a name is removed. All other members must have a name. */
function clearNickname(draft: SkitDraft, slotId: string): SkitDraft {
  const slot = findSlot(draft, slotId);
  if (!slot) throw new Error('参演槽不存在');
  if (!isPlayerSlot(slot)) throw new Error('角色名不能为空');
  return clearPlayerCharacter(draft);
}

export function removeCharacter(draft: SkitDraft, slotId: string): SkitDraft {
  const slot = findSlot(draft, slotId);
  if (!slot || isPlayerSlot(slot)) return draft;
  return patchProfile(draft, {
    characters: getProfile(draft).characters.filter(({ id }) => id !== slotId),
  });
}
