import {
  type GenerateMediaAspectRatio,
  parseGenerateMediaAspectRatio,
} from '@/shared/generation/media-params';
import { formatAspectLabel } from '../crop/formatAspectLabel';
import type { CropAspect } from '../types';

/** Nothing for an aspect that pictures can't be generated in. */
export function resolveGenerateRatioFromCropAspect(
  aspect: CropAspect | null,
): GenerateMediaAspectRatio | undefined {
  return (aspect && parseGenerateMediaAspectRatio(formatAspectLabel(aspect))) ?? undefined;
}
