import { CHARACTER_DRAFT_DEFAULT } from './character-draft';
import { makeCreationDraftFingerprint } from './fingerprint';
import type { CharacterDraft } from './types';

const { profile, userFields } = CHARACTER_DRAFT_DEFAULT;
const reversedProfile = Object.fromEntries(
  Object.entries(profile).reverse(),
) as CharacterDraft['profile'];

test.each<[string, Partial<CharacterDraft>, Partial<CharacterDraft>, boolean]>([
  [
    'the order of tags and the blanks around them',
    { content_tag_ids: ['b', 'a'] },
    { content_tag_ids: ['a', ' b'] },
    true,
  ],
  ['repeated tags', { content_tag_ids: ['a', 'a'] }, { content_tag_ids: ['a'] }, false],
  [
    'repeated stickers',
    { sticker_media_ids: ['y', 'x', 'x'] },
    { sticker_media_ids: ['x', 'y'] },
    true,
  ],
  ['a missing or an empty sticker list', {}, { sticker_media_ids: [] }, true],
  ['a missing or a null voice', {}, { voice: null }, false],
  ['the order of keys', { profile }, { profile: reversedProfile }, true],
  [
    'the order of images',
    { userFields: { ...userFields, intro_images: ['1', '2'] } },
    { userFields: { ...userFields, intro_images: ['2', '1'] } },
    false,
  ],
])('compares the fingerprints of drafts that differ in %s', (_, one, other, areEqual) => {
  const fingerprintOf = (changes: Partial<CharacterDraft>) =>
    makeCreationDraftFingerprint({ ...CHARACTER_DRAFT_DEFAULT, ...changes });
  expect(fingerprintOf(one) === fingerprintOf(other)).toBe(areEqual);
});
