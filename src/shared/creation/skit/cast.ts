import { AgentMode, SkitCharacterType } from '@/shared/chat/sessions';
import { trimText } from '@/shared/util/text';
import { ownValue } from '@/shared/util/values';
import {
  type CreationDraft,
  SKIT_PLAYER_SELF_LABEL,
  SKIT_PLAYER_SELF_SLOT_ID,
  type SkitCastSlot,
  type SkitCharacterCard,
} from '../types';
import { createSkitCharacterCard, resolveSkitCharacterCard } from './cards';

export function isPlayerSlot(slot: Pick<SkitCastSlot, 'type'>): boolean {
  return slot.type === SkitCharacterType.Player;
}

export function getSkitPlayerCharacter(slots: readonly SkitCastSlot[]): SkitCastSlot | undefined {
  return slots.find(isPlayerSlot);
}

/** If no player character is stored, users play as themselves. */
export function isSkitUsingPlayerSelf(slots: readonly SkitCastSlot[]): boolean {
  return !slots.some(isPlayerSlot);
}

export function isSkitPlayerSelfSlot(slot: string | { id?: string }): boolean {
  return (typeof slot === 'string' ? slot : slot.id) === SKIT_PLAYER_SELF_SLOT_ID;
}

/**
 * Creates the slot for users who play as themselves. It is displayed, but never stored in a draft.
 */
export function createSkitPlayerSelfSlot(card = createSkitCharacterCard()): SkitCastSlot {
  return { id: SKIT_PLAYER_SELF_SLOT_ID, type: SkitCharacterType.Player, card };
}

export function orderSkitCharactersPlayerFirst(slots: readonly SkitCastSlot[]): SkitCastSlot[] {
  return [...slots.filter(isPlayerSlot), ...slots.filter((slot) => !isPlayerSlot(slot))];
}

export function resolveSkitCharacterDisplayName(slot: {
  id?: string;
  card?: SkitCharacterCard | null;
}): string {
  const nickname = trimText(slot.card?.userFields.nickname);
  if (nickname) return nickname;
  return isSkitPlayerSelfSlot(slot) ? SKIT_PLAYER_SELF_LABEL : '角色';
}

export function resolveSkitCharacters(
  slots: readonly SkitCastSlot[],
  liveCardsByAgentUserId: Readonly<Record<string, SkitCharacterCard>>,
  viewerCard?: SkitCharacterCard | null,
): SkitCastSlot[] {
  const resolved = slots.map((slot) => {
    const liveCard = ownValue(liveCardsByAgentUserId, slot.agent_user_id);
    return liveCard ? { ...slot, card: resolveSkitCharacterCard(slot.card, liveCard) } : slot;
  });
  return viewerCard && isSkitUsingPlayerSelf(slots)
    ? [createSkitPlayerSelfSlot(viewerCard), ...resolved]
    : resolved;
}

/** Returns a string, because older drafts may contain the id as a number. */
export function agentUserIdOf(slot: SkitCastSlot): string | undefined {
  return slot.agent_user_id ? String(slot.agent_user_id) : undefined;
}

export function collectBoundAgentUserIds(slots: readonly SkitCastSlot[]): string[] {
  return [...new Set(slots.flatMap((slot) => agentUserIdOf(slot) ?? []))];
}

export function getSkitBoundCharacterAgentUserIds(draft: CreationDraft): string[] {
  return draft.mode === AgentMode.Skit ? collectBoundAgentUserIds(draft.profile.characters) : [];
}

export function pickSoleNonPlayerSpeakerName(
  speakers: readonly { type: SkitCharacterType; name: string }[],
): string | undefined {
  const names = speakers
    .filter((speaker) => !isPlayerSlot(speaker))
    .map((speaker) => trimText(speaker.name))
    .filter(Boolean);
  return names.length === 1 ? names[0] : undefined;
}
