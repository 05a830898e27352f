import {
  chatSessionListItemMatchesTabFilter,
  parseStickerToken,
  patchProfileContentScale,
  readProfileContentScale,
  resolveEffectiveContentScale,
} from './sessions';

test.each([
  ['限制级', true, '限制级'],
  ['限制级', false, '16+'],
  ['全年龄', true, '16+'],
  ['', true, '16+'],
  [undefined, true, '16+'],
])('content scale "%s", restricted allowed: %s, is %s', (value, restrictedAllowed, expected) => {
  expect(resolveEffectiveContentScale(value, restrictedAllowed)).toBe(expected);
});

test('returns the content scale of a profile as stored', () => {
  jest.spyOn(console, 'warn').mockImplementation();
  const profile = { write_style: { content_scale: '全年龄' } };
  const profiles = [profile, JSON.stringify(profile), {}, '[]', '{', null];
  const scales = profiles.map(readProfileContentScale);
  expect(scales).toEqual(['全年龄', '全年龄', undefined, undefined, undefined, undefined]);
});

test('setting the content scale keeps the other fields and the given profile unchanged', () => {
  const profile = { write_style: { pov: 'first_person', content_scale: '16+' }, 年龄: '25岁' };
  expect(patchProfileContentScale(profile, '限制级')).toEqual({
    write_style: { pov: 'first_person', content_scale: '限制级' },
    年龄: '25岁',
  });
  expect(profile.write_style.content_scale).toBe('16+');
});

test.each([
  ['skit', 'skit', { skit: true, character: false }],
  ['minichat', 'character', { skit: false, character: true }],
  ['minichat', 'skit', { skit: false, character: false }],
] as const)('finds lists for a %s session with a %s agent', (sessionMode, agentMode, expected) => {
  const session = { sessionMode, agentMode };
  expect({
    skit: chatSessionListItemMatchesTabFilter(session, 'skit'),
    character: chatSessionListItemMatchesTabFilter(session, 'character'),
  }).toEqual(expected);
});

test.each([
  [' STICKER-12 ', '12'],
  ['sticker-12', null],
  ['STICKER--12', null],
  ['STICKER-12a', null],
])('parses the sticker token "%s" as %s', (text, digits) => {
  expect(parseStickerToken(text)).toBe(digits);
});
