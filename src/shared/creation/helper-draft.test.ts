import {
  CHARACTER_DRAFT_EXAMPLE,
  CharacterProfileText,
  coerceCreationDraftPartial,
  makeCreationHelperDraftJson,
  skipCreationHelperPaths,
} from './helper-draft';
import { assertPublishDraft } from './publish-checks';

test('entries about withheld fields and what lies below them are dropped', () => {
  const items = [
    { path: ['userFields', 'intro_images', 2] },
    { path: ['profile', 'write_style', 'content_scale'] },
    { path: ['userFields', 'avatar_url_large'] },
    { path: ['profile', '年龄'] },
  ];
  expect(skipCreationHelperPaths(items)).toEqual(items.slice(2));
});

test('the helper sees a draft without the withheld fields', () => {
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

test('a received draft is a record or its JSON text', () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  expect(coerceCreationDraftPartial(' {"mode":"skit"} ')).toEqual({ mode: 'skit' });
  expect(coerceCreationDraftPartial('  ')).toBeUndefined();
  for (const value of ['[]', '7', 'null', '{', [], 0, false]) {
    expect(() => coerceCreationDraftPartial(value)).toThrow('creationDraft 须为 JSON 对象');
  }
});

test('profile sections become text in place, up to the first that cannot', () => {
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

test('the sample character could be published', () => {
  expect(() => assertPublishDraft(CHARACTER_DRAFT_EXAMPLE)).not.toThrow();
});
