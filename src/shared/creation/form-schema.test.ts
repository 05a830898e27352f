import {
  CHARACTER_DRAFT_FORM_SCHEMA,
  resolveSectionTitleExtras,
  resolveTitleMark,
} from './form-schema';

test.each([
  ['default', 'stickers', true],
  ['default', 'relationship', true],
  ['default', 'prologue', false],
  ['skitCast', 'prologue', true],
  ['skitCast', '年龄', false],
  ['skitCast', undefined, false],
] as const)('in the form "%s" the title of %s is marked: %s', (formKind, id, isMarked) => {
  expect(resolveTitleMark(formKind, id)).toBe(isMarked ? '(剧本模式不生效)' : undefined);
});

test('marks only the introduction and the section for other details of a cast member', () => {
  const { userFields, profile } = CHARACTER_DRAFT_FORM_SCHEMA;
  const markedRows = [...userFields.basic, ...profile.sections].filter(
    (row) => resolveSectionTitleExtras('skitCast', row).titleMark,
  );
  expect(markedRows).toMatchObject([{ fieldKey: 'introduction' }, { key: '其他' }]);
});
