import { makeCreationDraftFingerprint } from '@/shared/creation/fingerprint';
import type { ForkSettings } from '@/shared/creation/fork-settings';
import type { CreationDraft, SkitCastSlot } from '@/shared/creation/types';
import { isPlainObject } from '@/shared/util/values';

type DraftOrSettings = CreationDraft | ForkSettings;

/** Caches the result for each draft, because drafts are compared often and never mutated. */
function cacheByDraft(read: (work: DraftOrSettings) => string): (work: DraftOrSettings) => string {
  const known = new WeakMap<DraftOrSettings, string>();
  return (work) => {
    const text = known.get(work) ?? read(work);
    known.set(work, text);
    return text;
  };
}

/**
 * Ignores differences that the server causes: it trims texts, and returns empty values as null or
 * omits them.
 */
const getTextFingerprint = cacheByDraft((work) => {
  const fingerprint = makeCreationDraftFingerprint(work as CreationDraft);
  const draft = JSON.parse(fingerprint, (_key, value) => {
    const trimmed = typeof value === 'string' ? value.trim() : value;
    return trimmed?.length === 0 ? undefined : (trimmed ?? undefined);
  });
  return JSON.stringify(draft);
});

/** Reduces cast members from the library to what the story stores about them. */
export const getWorkFingerprint = cacheByDraft((work) => {
  const draft = JSON.parse(getTextFingerprint(work), (_key, value) =>
    isPlainObject(value) && value.agent_user_id ? describeMember(value as SkitCastSlot) : value,
  );
  return JSON.stringify(draft);
});

const describeMember = ({ id, type, role, agent_user_id, card }: SkitCastSlot) => [
  [id, type, role, agent_user_id],
  [card.userFields.nickname, card.userFields.introduction],
];

/** Whether the texts are equal, so that there is nothing to save. */
export const isSameText = (one: DraftOrSettings, other: DraftOrSettings): boolean =>
  one === other || getTextFingerprint(one) === getTextFingerprint(other);

/**
 * Whether the author's text is the same. The server returns cast members from the library with
 * their current data, so only what the story says about them is compared.
 */
export const isSameAuthorText = (one: DraftOrSettings, other: DraftOrSettings): boolean =>
  one === other || getWorkFingerprint(one) === getWorkFingerprint(other);
