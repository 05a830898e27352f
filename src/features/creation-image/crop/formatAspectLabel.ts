import type { CropAspect } from '../types';

/** Formats an aspect ratio in the smallest whole numbers, for example "9:16" for 1080 by 1920. */
export function formatAspectLabel({ width, height }: CropAspect): string {
  const across = Math.max(1, Math.round(width));
  const down = Math.max(1, Math.round(height));
  const divisor = findCommonDivisor(across, down);
  return `${across / divisor}:${down / divisor}`;
}

function findCommonDivisor(a: number, b: number): number {
  return b === 0 ? a : findCommonDivisor(b, a % b);
}
