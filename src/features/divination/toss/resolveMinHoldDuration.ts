import { env } from '@/platform/env/env';
import { divinationConfig, TossPresentationMode } from '../session/divinationConfig';

/** In seconds. */
export type TossVideoDurations = Record<keyof typeof divinationConfig.videos.sources, number>;

type MinHoldOptions = { mode: TossPresentationMode; videoDurations?: TossVideoDurations };

/**
 * Returns the shortest valid hold in seconds. For videos, it covers the start clip and a few shake
 * clips, except in debug builds.
 */
export function resolveMinHoldDuration({ mode, videoDurations }: MinHoldOptions): number {
  const { toss, videos } = divinationConfig;
  if (env.IS_DEBUG || mode !== TossPresentationMode.Video || !videoDurations) {
    return toss.minHoldDurationSeconds;
  }
  return videoDurations.start + videoDurations.shake * videos.minShakeCount;
}
