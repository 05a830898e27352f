import { SkitCharacterType } from '@/shared/chat/sessions';
import { generateShortId } from '@/shared/ids';
import { trimText } from '@/shared/util/text';
import type { SkitCastCandidate, SkitCastSourceItem, SkitDraft } from '../types';
import { resolveSkitCharacterCard } from './cards';
import { agentUserIdOf, isSkitPlayerSelfSlot } from './cast';
import { requireName, withUniqueName } from './names';
import { createPlayerCharacter, upsertPlayerCharacter } from './player';
import { getProfile } from './profile';
import { appendSlot, assertCharacterCount, findSlot, updateCharacterById, withRole } from './slots';

type Binding = Pick<SkitCastSourceItem, 'agent_user_id' | 'is_owned_blueprint'>;

function normalizeBinding({ agent_user_id, is_owned_blueprint }: Binding) {
  return {
    agent_user_id: String(agent_user_id),
    is_owned_blueprint: is_owned_blueprint === true,
  };
}

function isInCast(draft: SkitDraft, source: Binding, exceptSlotId?: string): boolean {
  const { agent_user_id } = normalizeBinding(source);
  return getProfile(draft).characters.some(
    (slot) => slot.id !== exceptSlotId && agentUserIdOf(slot) === agent_user_id,
  );
}

export function addCharacterFromAgent(draft: SkitDraft, source: SkitCastCandidate): SkitDraft {
  if (isInCast(draft, source)) return draft;
  assertCharacterCount(draft);
  const slot = {
    id: generateShortId(),
    ...normalizeBinding(source),
    type: SkitCharacterType.Npc,
    card: withUniqueName(draft, source.card, source.card.userFields.nickname),
  };
  return appendSlot(draft, withRole(slot, source.role));
}

/** Puts another character into a slot. The slot keeps its name and introduction, if it has any. */
export function replaceCharacterFromAgent(
  draft: SkitDraft,
  slotId: string,
  source: SkitCastCandidate,
): SkitDraft {
  if (isInCast(draft, source, slotId)) throw new Error('该角色已在参演列表中');
  const newFields = source.card.userFields;
  if (isSkitPlayerSelfSlot(slotId)) {
    const card = withUniqueName(draft, source.card, requireName(newFields.nickname));
    return upsertPlayerCharacter(draft, {
      ...createPlayerCharacter(card),
      ...normalizeBinding(source),
    });
  }
  const replaced = findSlot(draft, slotId);
  if (!replaced) throw new Error('无法替换该参演槽');
  const oldFields = replaced.card.userFields;
  const name = requireName(trimText(oldFields.nickname) || newFields.nickname);
  const card = withUniqueName(draft, source.card, name, slotId);
  const introduction = trimText(oldFields.introduction) || trimText(newFields.introduction);
  return updateCharacterById(draft, slotId, (slot) => ({
    ...slot,
    ...normalizeBinding(source),
    card: { ...card, userFields: { ...card.userFields, introduction } },
  }));
}

/** Links a member to its published character. The member keeps its name and introduction. */
export function bindAgentUserId(
  draft: SkitDraft,
  slotId: string,
  { agent_user_id, card }: Pick<SkitCastSourceItem, 'agent_user_id'> & Partial<SkitCastSourceItem>,
): SkitDraft {
  return updateCharacterById(draft, slotId, (slot) => ({
    ...slot,
    ...normalizeBinding({ agent_user_id, is_owned_blueprint: true }),
    card: resolveSkitCharacterCard(slot.card, card),
  }));
}
