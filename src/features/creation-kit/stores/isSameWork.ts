import { makeCreationDraftFingerprint } from '@/shared/creation/fingerprint';
import type { ForkSettings } from '@/shared/creation/fork-settings';
import type { CreationDraft, SkitCastSlot } from '@/shared/creation/types';
import { isPlainObject } from '@/shared/util/values';

/** A work, the settings of a copy, or the fingerprint of a work. */
type Written = CreationDraft | ForkSettings | string;

/**
 * Whether both say what their author has written. Servers take blanks off the ends of a text and may
 * send null for what is missing. Bound members of a cast are shown as they are now, whoever changes
 * them: of these only what the story says about them counts.
 */
export function isSameWork(one: Written, other: Written): boolean {
  return one === other || readText(one) === readText(other);
}

function readText(written: Written): string {
  const fingerprint =
    typeof written === 'string' ? written : makeCreationDraftFingerprint(written as CreationDraft);
  // A reset copy has a mark in place of a fingerprint.
  if (!fingerprint.startsWith('{')) return fingerprint;
  const draft = JSON.parse(fingerprint, (_key, value) => {
    if (typeof value === 'string') return value.trim();
    if (isPlainObject(value) && value.agent_user_id) return describeMember(value as SkitCastSlot);
    return value ?? undefined;
  });
  return JSON.stringify(draft);
}

const describeMember = ({ id, type, role, agent_user_id, card }: SkitCastSlot) => [
  [id, type, role, agent_user_id],
  [card.userFields.nickname, card.userFields.introduction],
];
