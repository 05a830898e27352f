import {
  contentPreview,
  cutText,
  escapeHtml,
  firstCharacter,
  renderStringTemplate,
  toSqlLikeContainsPattern,
  toUpperFirst,
  trimUniqueTextList,
  truncateText,
} from './text';

test.each([
  ['一二三', 3, '一二三'],
  ['一二三四', 3, '一二三'],
  ['一二😀', 3, '一二'],
  ['一😀二', 3, '一😀'],
  ['😀', 0, ''],
  ['好🇨🇳', 4, '好'],
])('"%s" cut to %i units is "%s"', (text, max, cut) => {
  expect(cutText(text, max)).toBe(cut);
});

test('a shortened preview ends with "...", but a truncated text does not', () => {
  expect(contentPreview('abcdefg', { maxLength: 5 })).toBe('abcde...');
  expect(contentPreview('abcde', { maxLength: 5 })).toBe('abcde');
  expect(truncateText('字'.repeat(201))).toBe('字'.repeat(200));
  expect(truncateText(undefined)).toBe('');
});

test('does not split the first character', () => {
  expect(firstCharacter('🇨🇳加油')).toBe('🇨🇳');
  expect(firstCharacter('')).toBe('');
  expect(toUpperFirst('äpfel')).toBe('Äpfel');
});

test('removes blanks, duplicates and other types from a list of texts', () => {
  expect(trimUniqueTextList([' 甲', '\u3000', 7, null, '乙', '甲 '])).toEqual(['甲', '乙']);
});

test.each([
  [{ seconds: 5 }, '请先阅读（5秒）'],
  [{ seconds: 0 }, '请先阅读（0秒）'],
  [{ seconds: '$&' }, '请先阅读（$&秒）'],
  [{ seconds: null }, '请先阅读（{seconds}秒）'],
  [{}, '请先阅读（{seconds}秒）'],
])('a template filled with %j reads "%s"', (params, text) => {
  expect(renderStringTemplate('请先阅读（{seconds}秒）', params)).toBe(text);
});

test('keeps placeholders for inherited names and for names with a hyphen', () => {
  const template = '{constructor} {user-name}';
  expect(renderStringTemplate(template, { 'user-name': '小明' })).toBe(template);
});

test('escapes markup and LIKE wildcards', () => {
  expect(escapeHtml(`<a href="x">'&amp;'`)).toBe('&lt;a href=&quot;x&quot;&gt;&#39;&amp;amp;&#39;');
  expect(toSqlLikeContainsPattern('50%_a\\b')).toBe('%50\\%\\_a\\\\b%');
});
