import { CHARACTER_DRAFT_DEFAULT } from './character-draft';
import { toCharacterForkDraft, toSkitForkDraft } from './fork-settings';
import { CHARACTER_DRAFT_EXAMPLE } from './helper-draft';
import { normalizeDraft } from './normalize-draft';
import { draftWithCast, npc } from './skit/test-cast';
import type { CreationDraft } from './types';

// biome-ignore lint/suspicious/noExplicitAny: servers send values that no type allows
type LooseDraft = any;

const character = CHARACTER_DRAFT_DEFAULT;
const { profile: exampleProfile } = CHARACTER_DRAFT_EXAMPLE;
const skit = draftWithCast(npc(''));
const { profile, prologue } = skit;
const [chapter] = profile.plot_chapters;
const [member] = profile.characters;
const withPrologue = (changes: LooseDraft): LooseDraft => ({
  ...skit,
  prologue: { ...prologue, ...changes },
});
const withProfile = (changes: LooseDraft): LooseDraft => ({
  ...skit,
  profile: { ...profile, ...changes },
});

test.each<[string, LooseDraft, CreationDraft]>([
  [
    'a null chapter and a chapter without texts',
    withProfile({ plot_chapters: [null, { id: chapter?.id, title: null }] }),
    withProfile({ plot_chapters: [{ ...chapter, title: '' }] }),
  ],
  [
    'items without a value',
    withPrologue({
      contents: [
        { type: 'text', value: null },
        { type: 'transfer', value: { amount: null } },
      ],
    }),
    withPrologue({
      contents: [
        { type: 'text', value: '' },
        { type: 'transfer', value: { amount: 0 } },
      ],
    }),
  ],
  [
    'a card without texts',
    withProfile({ characters: [{ ...member, card: { userFields: null } }] }),
    skit,
  ],
  [
    "a number for a cast member's id",
    withProfile({ characters: [{ ...member, agent_user_id: 7 }] }),
    withProfile({ characters: [{ ...member, agent_user_id: '7' }] }),
  ],
  [
    'a null image, which keeps its position',
    { ...character, userFields: { ...character.userFields, intro_images: [null, 'b.webp'] } },
    { ...character, userFields: { ...character.userFields, intro_images: ['', 'b.webp'] } },
  ],
  [
    'a character without stages',
    { ...character, relationship: { ...character.relationship, thresholds: null } },
    { ...character, relationship: { ...character.relationship, thresholds: {} } },
  ],
  [
    'missing optional fields and unknown sections',
    { ...CHARACTER_DRAFT_EXAMPLE, profile: { ...exampleProfile, 怪癖: [null, 1] } },
    { ...CHARACTER_DRAFT_EXAMPLE, profile: { ...exampleProfile, 怪癖: [null, 1] } },
  ],
])('accepts %s', (_, received, expected) => {
  expect(normalizeDraft(received)).toEqual(expected);
});

test('also normalises the settings of copies', () => {
  expect(toCharacterForkDraft({ profile: null } as LooseDraft).profile.年龄).toBe('');
  expect(toSkitForkDraft({ profile: { characters: null } } as LooseDraft).profile).toMatchObject({
    characters: [],
    bible: '',
  });
});
