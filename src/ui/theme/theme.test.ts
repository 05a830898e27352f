import { CURRENT_THEME, DARK_THEME, deepMergeTheme } from './theme';

test.each([
  [{ a: { c: 3 } }, { a: { b: 1, c: 3 } }],
  [{ a: [1] }, { a: [1] }],
  [{ a: null }, { a: null }],
])('merges the patch %j', (patch, merged) => {
  const base = { a: { b: 1, c: 2 } };
  expect(deepMergeTheme(base, patch)).toEqual(merged);
  expect(base).toEqual({ a: { b: 1, c: 2 } });
});

test('the pink theme replaces only some colours of the base theme', () => {
  expect(CURRENT_THEME.colors).toMatchObject({
    primary: '#FF79A7',
    success: '#07C160',
    selectedBorder: '#07C160',
    surfaceVariant: '#F5F5F5',
    outlineVariant: '#EDEDED',
    elevation: { level0: '#FFFFFF', level3: '#FFFFFF' },
  });
});

test('a colour without a dark value keeps its light one', () => {
  expect(DARK_THEME).toMatchObject({
    dark: true,
    colors: { success: '#07C160', outlineLight: '#E0E0E0', textSecondary: '#666666' },
  });
});
