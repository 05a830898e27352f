import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';

export type AutoGrowConfig = {
  /** The height without line breaks. */
  minHeight: number;
  maxHeight: number;
  /** The height added for each line break. */
  lineHeight: number;
  singleLineUntilNewline?: boolean;
  onHeightChange?: (height: number) => void;
};

export const DEFAULT_MULTILINE_AUTO_GROW: AutoGrowConfig = {
  minHeight: 66,
  maxHeight: 220,
  lineHeight: 22,
};

export type TextInputSizing = {
  multiline?: boolean;
  scrollEnabled?: boolean;
  autoGrow?: AutoGrowConfig | false;
  style?: StyleProp<TextStyle>;
};

export function hasExplicitLineBreak(text: string): boolean {
  return /[\r\n]/.test(text);
}

/** Counts line breaks only. A long paragraph scrolls instead of growing the field. */
export function resolveExplicitLineInputHeight({
  value,
  minHeight,
  maxHeight,
  lineHeight,
}: { value: string } & Pick<AutoGrowConfig, 'minHeight' | 'maxHeight' | 'lineHeight'>): number {
  const breaks = value.split(/\r\n|\r|\n/).length - 1;
  return Math.min(maxHeight, minHeight + breaks * lineHeight);
}

/** The height that fits between the header and the keyboard on a small phone. */
const MAX_SCALED_HEIGHT = 264;

/** Enlarges the lines for a larger system font. The space around the text stays the same. */
export function scaleWithFontSize(growth: AutoGrowConfig, fontScale: number): AutoGrowConfig {
  if (fontScale <= 1) return growth;
  const { minHeight, maxHeight } = growth;
  const lineHeight = growth.lineHeight * fontScale;
  const spaceAround = minHeight % growth.lineHeight;
  const linesAtMost = Math.floor(
    (Math.max(maxHeight, MAX_SCALED_HEIGHT) - spaceAround) / lineHeight,
  );
  const enlarge = (height: number) =>
    spaceAround + Math.min((height - spaceAround) * fontScale, linesAtMost * lineHeight);
  return { ...growth, minHeight: enlarge(minHeight), maxHeight: enlarge(maxHeight), lineHeight };
}

const fillsParent = (style: TextStyle) => typeof style.flex === 'number' && style.flex > 0;

export function resolveEffectiveAutoGrow({
  multiline,
  autoGrow,
  scrollEnabled,
  style,
}: TextInputSizing): AutoGrowConfig | undefined {
  if (autoGrow) return autoGrow;
  if (autoGrow === false || !multiline || scrollEnabled) return undefined;
  const flat = StyleSheet.flatten(style) ?? {};
  if (flat.height !== undefined || fillsParent(flat)) return undefined;
  return typeof flat.minHeight === 'number'
    ? { ...DEFAULT_MULTILINE_AUTO_GROW, minHeight: flat.minHeight }
    : DEFAULT_MULTILINE_AUTO_GROW;
}

export function resolveMultilineScrollEnabled({
  multiline,
  scrollEnabled,
  autoGrow,
  style,
}: TextInputSizing): { scrollEnabled?: boolean; shouldWarnUncappedInternalScroll: boolean } {
  if (autoGrow) return { scrollEnabled: true, shouldWarnUncappedInternalScroll: false };
  if (!multiline) return { scrollEnabled, shouldWarnUncappedInternalScroll: false };
  const flat = StyleSheet.flatten(style) ?? {};
  const isCapped = flat.maxHeight !== undefined || flat.height !== undefined || fillsParent(flat);
  return {
    scrollEnabled: scrollEnabled ?? false,
    shouldWarnUncappedInternalScroll: scrollEnabled === true && !isCapped,
  };
}
