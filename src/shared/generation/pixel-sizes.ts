import { ownValue } from '@/shared/util/values';
import type { LlmImageResolution, LlmVideoResolution } from './media-params';

type PixelSize = { width: number; height: number };

const IMAGE_LONG_EDGES: Record<LlmImageResolution, number> = { '1K': 1280, '2K': 1920, '3K': 2048 };
const VIDEO_LONG_EDGES: Record<LlmVideoResolution, number> = {
  '480P': 854,
  '720P': 1280,
  '1080P': 1920,
  '4K': 3840,
};

/** The ratio consists of two positive numbers, width first, such as "9:16". */
export function resolvePixelSizeByLongEdge({
  longEdge,
  ratio,
}: {
  longEdge: number;
  ratio: string;
}): PixelSize {
  const [width = 0, height = 0, ...rest] = ratio.split(':').map(Number);
  const arePositive = [width, height].every((part) => Number.isFinite(part) && part > 0);
  if (!arePositive || rest.length > 0) throw new Error(`无效画面比例：${ratio}`);
  return width >= height
    ? { width: longEdge, height: Math.round((longEdge * height) / width) }
    : { width: Math.round((longEdge * width) / height), height: longEdge };
}

export function resolveImagePixelSize({
  resolution,
  ratio,
}: {
  resolution: string;
  ratio: string;
}): PixelSize {
  const longEdge = ownValue(IMAGE_LONG_EDGES, resolution);
  if (!longEdge) throw new Error(`未知生图分辨率档：${resolution}`);
  return resolvePixelSizeByLongEdge({ longEdge, ratio });
}

export function resolveVideoPixelSize({
  resolution,
  ratio,
}: {
  resolution: string;
  ratio: string;
}): PixelSize {
  const longEdge = ownValue(VIDEO_LONG_EDGES, resolution);
  if (!longEdge) throw new Error(`未知生视频分辨率档：${resolution}`);
  return resolvePixelSizeByLongEdge({ longEdge, ratio });
}

/**
 * Returns the requested resolution if it is allowed, otherwise the nearest allowed one. If two are
 * equally near, the first one is used.
 */
export function pickNearestVideoResolution({
  resolution,
  allowed,
}: {
  resolution: LlmVideoResolution;
  allowed: readonly LlmVideoResolution[];
}): LlmVideoResolution {
  const [first] = allowed;
  if (!first) throw new Error('视频分辨率候选为空');
  if (allowed.includes(resolution)) return resolution;
  const distance = (tier: LlmVideoResolution) =>
    Math.abs(VIDEO_LONG_EDGES[tier] - VIDEO_LONG_EDGES[resolution]);
  // For an unknown resolution, every distance is NaN, so the first allowed one is used.
  return allowed.reduce((best, tier) => (distance(tier) < distance(best) ? tier : best), first);
}
