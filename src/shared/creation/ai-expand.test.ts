import { CreationAiTextExpand } from './ai-expand';
import { CHARACTER_DRAFT_DEFAULT } from './character-draft';
import { SKIT_DRAFT_DEFAULT } from './skit/skit-draft';

test('only the profile sections that the AI can write have a scene', () => {
  const sceneOf = CreationAiTextExpand.sceneForCharacterProfileSection;
  expect(['年龄', '性格描述', '表达风格', '外貌特征', '其他'].map(sceneOf)).toEqual([
    undefined,
    'character_personality',
    'character_expression',
    'character_appearance',
    'character_other',
  ]);
});

test('the context of an expansion contains only fields that exist in the draft', () => {
  expect(Object.keys(CreationAiTextExpand.buildDraftContext(SKIT_DRAFT_DEFAULT).draft)).toEqual([
    'userFields',
    'profile',
    'prologue',
    'creator_note',
  ]);
  expect(CreationAiTextExpand.buildDraftContext(CHARACTER_DRAFT_DEFAULT).draft).not.toHaveProperty(
    'creator_note',
  );
});

test.each([
  ['full', ['userFields', 'profile', 'prologue']],
  ['skit', ['userFields', 'profile', 'prologue']],
  ['skit_output_settings', ['userFields', 'profile']],
] as const)('the "%s" extract of a story contains %j', (mode, keys) => {
  const json = CreationAiTextExpand.buildDraftJson({ draft: SKIT_DRAFT_DEFAULT, mode });
  expect(Object.keys(JSON.parse(json))).toEqual(keys);
});

test('the profile in a request for output settings contains only the idea, cast and setting', () => {
  const json = CreationAiTextExpand.buildDraftJson({
    draft: SKIT_DRAFT_DEFAULT,
    mode: 'skit_output_settings',
  });
  expect(JSON.parse(json).profile).toEqual({ idea: { text: '' }, characters: [], bible: '' });
});
