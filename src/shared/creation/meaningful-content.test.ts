import { CHARACTER_DRAFT_DEFAULT } from './character-draft';
import {
  hasCharacterMeaningfulContent,
  hasSkitMeaningfulContent,
  CharacterMeaningfulContentScene as Scene,
} from './meaningful-content';
import { SkitDraftHelper } from './skit/skit-draft';
import type { CharacterDraft, SkitDraft } from './types';

const blank = CHARACTER_DRAFT_DEFAULT;

test.each<[string, CharacterDraft, Scene, boolean]>([
  [
    'blanks',
    { ...blank, userFields: { ...blank.userFields, nickname: ' ' } },
    Scene.AutoGenerate,
    false,
  ],
  [
    'a portrait',
    { ...blank, userFields: { ...blank.userFields, portrait_url: 'p' } },
    Scene.AutoGenerate,
    false,
  ],
  [
    'a portrait',
    { ...blank, userFields: { ...blank.userFields, portrait_url: 'p' } },
    Scene.DraftChange,
    true,
  ],
  [
    'a relationship',
    { ...blank, relationship: { ...blank.relationship, description: '旧识' } },
    Scene.AutoGenerate,
    true,
  ],
])('checks whether a character with only %s has content (%#)', (_, draft, scene, expected) => {
  expect(hasCharacterMeaningfulContent(draft, { scene })).toBe(expected);
});

test.each<[string, (draft: SkitDraft) => SkitDraft, boolean]>([
  ['an idea', (draft) => SkitDraftHelper.setIdeaText(draft, '雨夜来客'), false],
  ['a chapter title', (draft) => SkitDraftHelper.addPlotChapter(draft), false],
  ['a member', (draft) => SkitDraftHelper.addTempCharacter(draft).draft, true],
  ['a synopsis', (draft) => SkitDraftHelper.setIntroduction(draft, '雨夜'), true],
])('checks whether a story with only %s has content', (_, change, expected) => {
  expect(hasSkitMeaningfulContent(change(SkitDraftHelper.createEmptyDraft()))).toBe(expected);
});
