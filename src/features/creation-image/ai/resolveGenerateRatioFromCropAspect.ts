import {
  type GenerateMediaAspectRatio,
  parseGenerateMediaAspectRatio,
} from '@/shared/generation/media-params';
import type { CropAspect } from '../types';

/** Nothing for an aspect that pictures can't be generated in. */
export function resolveGenerateRatioFromCropAspect(
  aspect: CropAspect | null,
): GenerateMediaAspectRatio | undefined {
  if (!aspect) return undefined;
  const width = Math.max(1, Math.round(aspect.width));
  const height = Math.max(1, Math.round(aspect.height));
  const divisor = greatestCommonDivisor(width, height);
  return parseGenerateMediaAspectRatio(`${width / divisor}:${height / divisor}`) ?? undefined;
}

function greatestCommonDivisor(a: number, b: number): number {
  return b === 0 ? a : greatestCommonDivisor(b, a % b);
}
