import type { CropAspect } from '../types';

/** In the smallest whole numbers: "9:16" for 1080 by 1920. */
export function formatAspectLabel({ width, height }: CropAspect): string {
  const sides = [Math.round(width), Math.round(height)] as const;
  const divisor = findCommonDivisor(Math.max(1, sides[0]), Math.max(1, sides[1]));
  return sides.map((side) => side / divisor).join(':');
}

function findCommonDivisor(a: number, b: number): number {
  return b === 0 ? a : findCommonDivisor(b, a % b);
}
