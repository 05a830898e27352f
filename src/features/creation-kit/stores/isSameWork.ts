import { makeCreationDraftFingerprint } from '@/shared/creation/fingerprint';
import type { ForkSettings } from '@/shared/creation/fork-settings';
import type { CreationDraft, SkitCastSlot } from '@/shared/creation/types';
import { isPlainObject } from '@/shared/util/values';

type Written = CreationDraft | ForkSettings;

/** Caches the result for each draft, because drafts are compared often and never mutated. */
function remember(read: (written: Written) => string): (written: Written) => string {
  const known = new WeakMap<Written, string>();
  return (written) => {
    const text = known.get(written) ?? read(written);
    known.set(written, text);
    return text;
  };
}

/** Servers trim texts, and return empty values as null or leave them out. */
const readText = remember((written) => {
  const fingerprint = makeCreationDraftFingerprint(written as CreationDraft);
  const draft = JSON.parse(fingerprint, (_key, value) => {
    const read = typeof value === 'string' ? value.trim() : value;
    return read?.length === 0 ? undefined : (read ?? undefined);
  });
  return JSON.stringify(draft);
});

/** Reduces cast members from the library to what the story stores about them. */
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

/** Whether the texts are equal, so that there is nothing to save. */
export const isSameText = (one: Written, other: Written): boolean =>
  one === other || readText(one) === readText(other);

/**
 * Whether the author's text is the same. The server returns cast members from the library with
 * their current data, so only what the story says about them is compared.
 */
export const isSameWork = (one: Written, other: Written): boolean =>
  one === other || readWork(one) === readWork(other);
