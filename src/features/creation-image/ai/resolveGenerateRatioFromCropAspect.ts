import {
  type GenerateMediaAspectRatio,
  parseGenerateMediaAspectRatio,
} from '@/shared/generation/media-params';
import { formatAspectLabel } from '../crop/formatAspectLabel';
import type { CropAspect } from '../types';

/** Returns undefined for an aspect ratio in which images can't be generated. */
export function resolveGenerateRatioFromCropAspect(
  aspect: CropAspect | null,
): GenerateMediaAspectRatio | undefined {
  return (aspect && parseGenerateMediaAspectRatio(formatAspectLabel(aspect))) ?? undefined;
}
