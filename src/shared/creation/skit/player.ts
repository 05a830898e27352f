import { SkitCharacterType } from '@/shared/chat/sessions';
import { generateShortId } from '@/shared/ids';
import { trimText } from '@/shared/util/text';
import type { SkitCastSlot, SkitCharacterCard, SkitDraft } from '../types';
import { withNickname } from './cards';
import { isPlayerSlot, isSkitUsingPlayerSelf } from './cast';
import { getProfile, patchProfile } from './profile';
import { assertCharacterCount } from './slots';

export function createPlayerCharacter(card: SkitCharacterCard): SkitCastSlot {
  const nickname = trimText(card.userFields.nickname);
  if (!nickname) throw new Error('自定义玩家必须填写角色名');
  return {
    id: generateShortId(),
    type: SkitCharacterType.Player,
    card: withNickname(card, nickname),
  };
}

/** Removes the player character, so that users play as themselves. */
export function clearPlayerCharacter(draft: SkitDraft): SkitDraft {
  const { characters } = getProfile(draft);
  if (isSkitUsingPlayerSelf(characters)) return draft;
  return patchProfile(draft, { characters: characters.filter((slot) => !isPlayerSlot(slot)) });
}

export function upsertPlayerCharacter(draft: SkitDraft, player: SkitCastSlot): SkitDraft {
  const { characters } = getProfile(draft);
  if (isSkitUsingPlayerSelf(characters)) assertCharacterCount(draft);
  return patchProfile(draft, {
    characters: [player, ...characters.filter((slot) => !isPlayerSlot(slot))],
  });
}
