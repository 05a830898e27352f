export const SLIDER_THUMB_SIZE = 16;
/** The distance between the track and the edges, so that the thumb fits at both ends. */
export const SLIDER_INSET = SLIDER_THUMB_SIZE / 2;

export type SliderRange = { min: number; max: number };

/** Returns the position of the value on the track, from 0 to 1. */
export function sliderFractionOf(value: number, { min, max }: SliderRange): number {
  return clampFraction((value - min) / (max - min || 1));
}

/** Returns the value for a touch at x, measured from the left edge of the touch area. */
export function sliderValueAt(x: number, width: number, range: SliderRange): number {
  const fraction = clampFraction((x - SLIDER_INSET) / Math.max(1, width - 2 * SLIDER_INSET));
  const steps = 1 / sliderStepOf(range);
  return Math.round((range.min + fraction * (range.max - range.min)) * steps) / steps;
}

/** Returns 0.1 for a range of at most 2 with a fractional end, and 1 for all others. */
export function sliderStepOf({ min, max }: SliderRange): number {
  const isShortWholeRange = max - min <= 12 && Number.isInteger(min) && Number.isInteger(max);
  return !isShortWholeRange && max - min <= 2 ? 0.1 : 1;
}

function clampFraction(number: number): number {
  return Math.min(1, Math.max(0, number));
}
