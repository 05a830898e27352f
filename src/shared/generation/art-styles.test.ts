import { readdirSync } from 'node:fs';
import {
  ART_STYLE_ALL,
  ART_STYLE_DEFAULT,
  ART_STYLE_PREVIEW,
  assertArtStyleId,
  formatArtStyleCatalogForPrompt,
  getArtStyleById,
} from './art-styles';

test('every style except the empty one has an image in the assets', () => {
  const fileNames = ART_STYLE_ALL.map((style) => style.thumb_url).filter((file) => file !== '');
  expect(readdirSync('assets/ai-generate/image-styles').sort()).toEqual(fileNames.sort());
});

test('the preview row ends with the default style', () => {
  expect(ART_STYLE_PREVIEW.map((style) => style.id)).toEqual([
    'clear_anime',
    'realistic',
    'anime',
    'romance',
  ]);
  expect(ART_STYLE_DEFAULT).toBe(ART_STYLE_PREVIEW[3]);
});

test('finds a style only by its exact id', () => {
  expect(getArtStyleById('custom')?.label).toBe('完全自定义');
  expect(getArtStyleById(' romance ')).toBeNull();
  expect(() => assertArtStyleId('Romance')).toThrow(
    /^art_style 无效：Romance；可选：clear_anime, realistic, .*, metal_punk, custom$/,
  );
});

test('the prompt lists every style and explains the empty one', () => {
  const lines = formatArtStyleCatalogForPrompt().split('\n');
  expect(lines).toHaveLength(45);
  expect(lines[0]).toBe('- `clear_anime`：清透动漫');
  expect(lines.filter((line) => line.includes('（'))).toEqual([
    expect.stringMatching(/^- `custom`：完全自定义（空画风：.*用户须自备完整画面描述）$/),
  ]);
});
