import { SkitCharacterType } from '@/shared/chat/sessions';
import { generateShortId } from '@/shared/ids';
import { trimText } from '@/shared/util/text';
import type { SkitCharacterCard, SkitDraft } from '../types';
import { createSkitCharacterCard } from './cards';
import { withUniqueName } from './names';
import { createPlayerCharacter, upsertPlayerCharacter } from './player';
import {
  appendSlot,
  assertCharacterCount,
  assertNotPlayerSelf,
  findSlot,
  updateCharacterById,
  withRole,
} from './slots';

function getNameOrDefault(card: SkitCharacterCard): string {
  return trimText(card.userFields.nickname) || '新角色';
}

/** Adds a member that exists only in this story. */
export function addTempCharacter(
  draft: SkitDraft,
  {
    characterId = generateShortId(),
    card = createSkitCharacterCard(),
    role,
  }: { characterId?: string; card?: SkitCharacterCard; role?: string } = {},
): { draft: SkitDraft; characterId: string } {
  assertCharacterCount(draft);
  assertNotPlayerSelf(characterId);
  if (findSlot(draft, characterId)) throw new Error('参演槽位已存在');
  const slot = {
    id: characterId,
    type: SkitCharacterType.Npc,
    card: withUniqueName(draft, card, getNameOrDefault(card)),
  };
  return { draft: appendSlot(draft, withRole(slot, role)), characterId };
}

/**
 * Saves a member's card and removes any binding to a character. Adds the member if it doesn't
 * exist.
 */
export function commitTempCharacterSlot(
  draft: SkitDraft,
  slotId: string,
  card: SkitCharacterCard,
): SkitDraft {
  if (!findSlot(draft, slotId)) return addTempCharacter(draft, { characterId: slotId, card }).draft;
  const renamedCard = withUniqueName(draft, card, getNameOrDefault(card), slotId);
  return updateCharacterById(
    draft,
    slotId,
    ({ agent_user_id: _id, is_owned_blueprint: _owned, ...slot }) => ({
      ...slot,
      card: renamedCard,
    }),
  );
}

/**
 * Saves a player character's card. If the slot is new, its character replaces the current player.
 */
export function commitTempPlayerSlot(
  draft: SkitDraft,
  slotId: string,
  card: SkitCharacterCard,
): SkitDraft {
  if (findSlot(draft, slotId)) return commitTempCharacterSlot(draft, slotId, card);
  const player = createPlayerCharacter(withUniqueName(draft, card, getNameOrDefault(card)));
  return upsertPlayerCharacter(draft, { ...player, id: slotId });
}
