import type { CharacterDraftUserFields } from '@/shared/creation/types';

export type ImageFieldKey = 'portrait_url' | 'avatar_url' | 'intro_images';

/** Returns exactly `count` URLs. Empty slots have an empty string. */
export function readImageUrlSlots(
  userFields: Partial<CharacterDraftUserFields>,
  fieldKey: ImageFieldKey,
  count: number,
): string[] {
  const value: unknown = userFields[fieldKey];
  const urls = Array.isArray(value) ? value : [];
  return Array.from({ length: count }, (_, index) => String(urls[index] ?? ''));
}

export function makeImageGridSlotId(fieldKey: ImageFieldKey, index: number): string {
  return `${fieldKey}:${index}`;
}
