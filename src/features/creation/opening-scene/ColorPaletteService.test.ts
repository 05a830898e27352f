import { ColorPaletteService } from './ColorPaletteService';

const { PALETTE, FIXED } = ColorPaletteService;

test.each([
  ['#8B5CF6', '35%', '#8B5CF659'],
  ['#64748Bff', '25%', '#64748B40'],
  ['#000000', 0.02, '#00000005'],
  ['#000000', 1.5, '#000000ff'],
  ['#000000', -1, '#00000000'],
  ['#000000', '半', '#00000000'],
])('%s at opacity %s is %s', (color, opacity, expected) => {
  expect(ColorPaletteService.withHexAlpha(color, opacity)).toBe(expected);
});

test.each([
  [-1, '#64748B'],
  [16, '#FF2D78'],
  [-17, '#64748B'],
])('colour %i of the palette is %s', (index, color) => {
  expect(ColorPaletteService.colorAt(index)).toBe(color);
});

// The hash of the last key overflows 32 bits.
test.each([
  ['', 0],
  ['abc', 2],
  ['abcdefgh', 4],
])('always gives the key "%s" colour %i', (key, index) => {
  expect(ColorPaletteService.colorByHash(key)).toBe(PALETTE[index]);
});

test('returns the whole palette if all its colours are excluded', () => {
  expect(ColorPaletteService.excludeColors(PALETTE, ['#8b5cf6'])).not.toContain('#8B5CF6');
  expect(ColorPaletteService.excludeColors(PALETTE, PALETTE)).toEqual(PALETTE);
});

test('colours speakers by their position, and skips reserved colours', () => {
  const names = ['甲', '乙', '丙', '丁', ' 甲 '];
  const colorOf = (key: string) =>
    ColorPaletteService.resolveLabelColor({
      key,
      orderedKeys: names,
      fixed: { narrator: FIXED.purple },
    });
  expect(names.map(colorOf)).toEqual(['#FF2D78', '#3B82F6', '#EAB308', '#22D3EE', '#FF2D78']);
  expect(colorOf('narrator')).toBe(FIXED.purple);
  // A speaker outside the cast, named like an inherited object property.
  expect(colorOf('constructor')).toMatch(/^#[0-9A-F]{6}$/);
});

test("fills a chip with its speaker's colour, at that speaker's own opacity if there is one", () => {
  const backgroundOf = (key: string) =>
    ColorPaletteService.resolveChipBackground({
      key,
      orderedKeys: ['甲'],
      fixed: { narrator: FIXED.purple, nobody: FIXED.neutral },
      fixedOpacity: { nobody: '25%' },
    });
  expect(['narrator', 'nobody', '甲'].map(backgroundOf)).toEqual([
    '#8B5CF659',
    '#64748B40',
    '#FF2D7859',
  ]);
});
