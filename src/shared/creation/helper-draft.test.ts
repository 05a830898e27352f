import {
  CHARACTER_DRAFT_EXAMPLE,
  CharacterProfileText,
  coerceCreationDraftPartial,
  makeCreationHelperDraftJson,
  skipCreationHelperPaths,
} from './helper-draft';
import { assertPublishDraft } from './publish-checks';

test('drops entries for hidden fields and for everything inside them', () => {
  const items = [
    { path: ['userFields', 'intro_images', 2] },
    { path: ['profile', 'write_style', 'content_scale'] },
    { path: ['userFields', 'avatar_url_large'] },
    { path: ['profile', '年龄'] },
  ];
  expect(skipCreationHelperPaths(items)).toEqual(items.slice(2));
});

test('the creation assistant receives the draft without the hidden fields', () => {
  const { userFields, profile, relationship } = CHARACTER_DRAFT_EXAMPLE;
  const { avatar_url: _avatar, intro_images: _images, ...shownFields } = userFields;
  const { 年龄, 外貌特征, 性格描述, 表达风格, 其他 } = profile;
  expect(
    makeCreationHelperDraftJson({ ...CHARACTER_DRAFT_EXAMPLE, content_tag_ids: ['t'] }),
  ).toEqual({
    mode: 'character',
    userFields: shownFields,
    relationship,
    profile: { 年龄, 外貌特征, 性格描述, 表达风格, 其他 },
  });
  expect(makeCreationHelperDraftJson({ mode: 'character' })).toEqual({ mode: 'character' });
});

test('accepts a draft as a record or as JSON text, ignores blank text and rejects other values', () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  expect(coerceCreationDraftPartial(' {"mode":"skit"} ')).toEqual({ mode: 'skit' });
  expect(coerceCreationDraftPartial('  ')).toBeUndefined();
  for (const value of ['[]', '7', 'null', '{', [], 0, false]) {
    expect(() => coerceCreationDraftPartial(value)).toThrow('creationDraft 须为 JSON 对象');
  }
});

test('converts profile sections to text in place and stops at the first invalid one', () => {
  const profile: Record<string, unknown> = { 年龄: null, 外貌特征: { 身高: 180 }, 近期目标: {} };
  expect(CharacterProfileText.normalizeRecord(profile)).toBe(true);
  expect(profile).toEqual({ 年龄: '', 外貌特征: '{\n  "身高": 180\n}', 近期目标: {} });
  expect(CharacterProfileText.normalizeRecord(profile)).toBe(false);

  const broken = { 年龄: null, 性格描述: 0 };
  expect(() => CharacterProfileText.normalizeRecord(broken)).toThrow(
    '人格档案字段须为文本，收到 number',
  );
  expect(broken).toEqual({ 年龄: '', 性格描述: 0 });
});

test('the example character passes the publish checks', () => {
  expect(() => assertPublishDraft(CHARACTER_DRAFT_EXAMPLE)).not.toThrow();
});
