import {
  createSkitPlayerSelfSlot,
  isSkitPlayerSelfSlot,
  isSkitUsingPlayerSelf,
  orderSkitCharactersPlayerFirst,
} from '@/shared/creation/skit/cast';
import type { SkitCastSlot } from '@/shared/creation/types';

const PLAYER_SELF = createSkitPlayerSelfSlot();

/** Returns the cast with the player first. If no member is the player, adds a slot for the user. */
export function listShownCast(slots: readonly SkitCastSlot[]): SkitCastSlot[] {
  return isSkitUsingPlayerSelf(slots)
    ? [PLAYER_SELF, ...slots]
    : orderSkitCharactersPlayerFirst(slots);
}

type SkitCastEditTarget =
  | { kind: 'none' }
  /** Exists only in this story. */
  | { kind: 'temp'; characterId: string }
  /** One of the user's own characters. */
  | { kind: 'blueprint'; targetUserId: string }
  /** Another author's character. */
  | { kind: 'snapshot'; userId: string };

export function resolveSkitCastCharacterEditTarget(slot?: SkitCastSlot | null): SkitCastEditTarget {
  if (!slot || isSkitPlayerSelfSlot(slot)) return { kind: 'none' };
  const { id, agent_user_id, is_owned_blueprint } = slot;
  if (!agent_user_id) return { kind: 'temp', characterId: id };
  const userId = String(agent_user_id);
  return is_owned_blueprint === true
    ? { kind: 'blueprint', targetUserId: userId }
    : { kind: 'snapshot', userId };
}
