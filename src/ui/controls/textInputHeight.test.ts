import {
  DEFAULT_MULTILINE_AUTO_GROW,
  resolveEffectiveAutoGrow,
  resolveExplicitLineInputHeight,
  resolveMultilineScrollEnabled,
  scaleWithFontSize,
} from './textInputHeight';

test.each([
  ['', 66],
  ['一个很长的段落'.repeat(50), 66],
  ['一\r\n二', 88],
  ['一\r二\n三', 110],
  ['\n'.repeat(7), 220],
  ['\n'.repeat(20), 220],
])('computes the height from the line breaks in %j', (value, height) => {
  expect(resolveExplicitLineInputHeight({ value, ...DEFAULT_MULTILINE_AUTO_GROW })).toBe(height);
});

const IN_WHOLE_LINES = DEFAULT_MULTILINE_AUTO_GROW;
const WITH_SPACE_AROUND = { minHeight: 42, maxHeight: 112, lineHeight: 22 };
test.each([
  [0.85, IN_WHOLE_LINES, [66, 88, 220]],
  [1, IN_WHOLE_LINES, [66, 88, 220]],
  [1.5, IN_WHOLE_LINES, [99, 132, 264]],
  [2, IN_WHOLE_LINES, [132, 176, 264]],
  [1, WITH_SPACE_AROUND, [42, 64, 112]],
  [1.5, WITH_SPACE_AROUND, [53, 86, 158]],
  [2, WITH_SPACE_AROUND, [64, 108, 204]],
])('computes heights at font scale %f from the settings %j', (fontScale, growth, heights) => {
  const scaled = scaleWithFontSize(growth, fontScale);
  const texts = ['一', '一\n二', '\n'.repeat(20)];
  expect(texts.map((value) => resolveExplicitLineInputHeight({ value, ...scaled }))).toEqual(
    heights,
  );
});

const defaultGrowth = DEFAULT_MULTILINE_AUTO_GROW;
test.each([
  ['a multi-line field', { multiline: true }, defaultGrowth, true, false],
  [
    'a field with its own minimum height',
    { multiline: true, style: { minHeight: 100 } },
    { ...defaultGrowth, minHeight: 100 },
    true,
    false,
  ],
  [
    'a field with only a maximum height',
    { multiline: true, style: { maxHeight: 120 } },
    defaultGrowth,
    true,
    false,
  ],
  [
    'a field that fills its parent',
    { multiline: true, style: { flex: 1 } },
    undefined,
    false,
    false,
  ],
  [
    'a scrolling field that fills its parent',
    { multiline: true, scrollEnabled: true, style: { flex: 1 } },
    undefined,
    true,
    false,
  ],
  [
    'a scrolling field without a maximum height',
    { multiline: true, scrollEnabled: true },
    undefined,
    true,
    true,
  ],
  [
    'a field that must not grow',
    { multiline: true, autoGrow: false as const },
    undefined,
    false,
    false,
  ],
  ['a single-line field', {}, undefined, undefined, false],
])('resolves growth and inner scrolling of %s', (_name, field, autoGrow, scrollEnabled, warns) => {
  const growth = resolveEffectiveAutoGrow(field);
  expect(growth).toEqual(autoGrow);
  expect(resolveMultilineScrollEnabled({ ...field, autoGrow: growth })).toEqual({
    scrollEnabled,
    shouldWarnUncappedInternalScroll: warns,
  });
});
