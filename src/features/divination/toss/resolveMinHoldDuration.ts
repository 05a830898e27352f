import { env } from '@/platform/env/env';
import { divinationConfig, TossPresentationMode } from '../session/divinationConfig';

/** In seconds. */
export type TossVideoDurations = Record<keyof typeof divinationConfig.videos.sources, number>;

type MinHoldOptions = { mode: TossPresentationMode; videoDurations?: TossVideoDurations };

/** The seconds of the shortest hold that tosses; a film is seen through its start and some shakes. */
export function resolveMinHoldDuration({ mode, videoDurations }: MinHoldOptions): number {
  const { toss, videos } = divinationConfig;
  if (env.IS_DEBUG || mode !== TossPresentationMode.Video || !videoDurations) {
    return toss.minHoldDurationSeconds;
  }
  return videoDurations.start + videoDurations.shake * videos.minShakeCount;
}
