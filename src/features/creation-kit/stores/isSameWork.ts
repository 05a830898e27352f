import { makeCreationDraftFingerprint } from '@/shared/creation/fingerprint';
import type { ForkSettings } from '@/shared/creation/fork-settings';
import type { CreationDraft, SkitCastSlot } from '@/shared/creation/types';
import { isPlainObject } from '@/shared/util/values';

/** A work, or the settings of a copy. */
type Written = CreationDraft | ForkSettings;

/** Gives each text once: drafts are compared at every turn, and never changed in place. */
function remember(read: (written: Written) => string): (written: Written) => string {
  const known = new WeakMap<Written, string>();
  return (written) => {
    const text = known.get(written) ?? read(written);
    known.set(written, text);
    return text;
  };
}

/** Servers take blanks off the ends of a text, and send what is empty as null or not at all. */
const readText = remember((written) => {
  const fingerprint = makeCreationDraftFingerprint(written as CreationDraft);
  const draft = JSON.parse(fingerprint, (_key, value) => {
    const read = typeof value === 'string' ? value.trim() : value;
    return read?.length === 0 ? undefined : (read ?? undefined);
  });
  return JSON.stringify(draft);
});

/** What the server shows of it. */
export const readWork = remember((written) => {
  const draft = JSON.parse(readText(written), (_key, value) =>
    isPlainObject(value) && value.agent_user_id ? describeMember(value as SkitCastSlot) : value,
  );
  return JSON.stringify(draft);
});

const describeMember = ({ id, type, role, agent_user_id, card }: SkitCastSlot) => [
  [id, type, role, agent_user_id],
  [card.userFields.nickname, card.userFields.introduction],
];

/** Whether there is nothing to save between them. */
export const isSameText = (one: Written, other: Written): boolean =>
  one === other || readText(one) === readText(other);

/**
 * Whether both say what their author has written. Bound members of a cast are shown as they are now,
 * whoever changes them: of these only what the story says about them counts.
 */
export const isSameWork = (one: Written, other: Written): boolean =>
  one === other || readWork(one) === readWork(other);
