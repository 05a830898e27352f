import { ownValue } from '@/shared/util/values';

/** A fraction, or a text such as "35%". */
type Opacity = number | string;

type KeyColorOptions = {
  key: string;
  /** Keys whose colour depends on their position in this list. */
  orderedKeys: readonly string[];
  /** Colours that are reserved for certain keys. */
  fixed?: Record<string, string>;
  palette?: readonly string[];
};

const PALETTE: readonly string[] = [
  '#FF2D78',
  '#3B82F6',
  '#EAB308',
  '#8B5CF6',
  '#22D3EE',
  '#F43F5E',
  '#34D399',
  '#F97316',
  '#6366F1',
  '#EC4899',
  '#14B8A6',
  '#EF4444',
  '#0EA5E9',
  '#A855F7',
  '#FBBF24',
  '#64748B',
];

/** Assigns the colours that distinguish the speakers. */
export class ColorPaletteService {
  static readonly PALETTE = PALETTE;
  static readonly FIXED = { purple: '#8B5CF6', neutral: '#64748B' } as const;

  static withHexAlpha(color: string, opacity: Opacity): string {
    const alpha = Math.round(readOpacity(opacity) * 255);
    const hasAlpha = color.startsWith('#') && color.length === 9;
    return (hasAlpha ? color.slice(0, -2) : color) + alpha.toString(16).padStart(2, '0');
  }

  static colorAt(index: number, palette = PALETTE): string {
    return palette.at(Math.trunc(index) % palette.length) ?? ColorPaletteService.FIXED.neutral;
  }

  static colorByOrderedKey({
    key,
    orderedKeys,
    palette = PALETTE,
    containerOpacity = '78%',
  }: Omit<KeyColorOptions, 'fixed'> & { containerOpacity?: Opacity }) {
    const trimmedKey = key.trim();
    const index = trimmedKey ? orderedKeys.findIndex((entry) => entry.trim() === trimmedKey) : -1;
    if (index < 0) return null;
    const color = ColorPaletteService.colorAt(index, palette);
    return { color, containerBg: ColorPaletteService.withHexAlpha(color, containerOpacity) };
  }

  static colorByHash(key: string, palette = PALETTE): string {
    let hash = 0;
    for (let index = 0; index < key.length; index += 1) {
      hash = (Math.imul(hash, 31) + key.charCodeAt(index)) >>> 0;
    }
    return ColorPaletteService.colorAt(hash, palette);
  }

  /**
   * Returns the palette without the excluded colours. If none would be left, returns the whole
   * palette.
   */
  static excludeColors(palette: readonly string[], excluded: readonly string[]) {
    const taken = new Set(excluded.map((color) => color.toUpperCase()));
    const rest = palette.filter((color) => !taken.has(color.toUpperCase()));
    return rest.length > 0 ? rest : palette;
  }

  /** Returns the text colour for a speaker's name. */
  static resolveLabelColor({
    key,
    orderedKeys,
    fixed = {},
    palette = PALETTE,
  }: KeyColorOptions): string {
    const available = ColorPaletteService.excludeColors(palette, Object.values(fixed));
    return (
      ownValue(fixed, key) ??
      ColorPaletteService.colorByOrderedKey({ key, orderedKeys, palette: available })?.color ??
      ColorPaletteService.colorByHash(key, available)
    );
  }

  /** Returns a speaker's colour with reduced opacity, for the background of a chip. */
  static resolveChipBackground({
    fixedOpacity = {},
    opacity = '35%',
    ...options
  }: KeyColorOptions & { fixedOpacity?: Record<string, Opacity>; opacity?: Opacity }): string {
    const isFixed = Object.hasOwn(options.fixed ?? {}, options.key);
    const ownOpacity = isFixed ? ownValue(fixedOpacity, options.key) : undefined;
    return ColorPaletteService.withHexAlpha(
      ColorPaletteService.resolveLabelColor(options),
      ownOpacity ?? opacity,
    );
  }
}

function readOpacity(opacity: Opacity): number {
  const text = String(opacity).trim();
  const share = text.endsWith('%') ? Number(text.slice(0, -1)) / 100 : Number(text);
  return Number.isFinite(share) ? Math.min(1, Math.max(0, share)) : 0;
}
