import type { Ref } from 'react';
import { divinationConfig, TossPresentationMode } from '../session/divinationConfig';
import { AnimatedCoinTossPresentation } from './AnimatedCoinTossPresentation';
import type { TossVideoDurations } from './resolveMinHoldDuration';
import type { TossPresentationHandle } from './tossStage';
import { VideoTossPresentation } from './VideoTossPresentation';

type TossPresentationProps = {
  ref: Ref<TossPresentationHandle>;
  /** Called only for videos, whose length determines the shortest hold. */
  onReady: (videoDurations: TossVideoDurations) => void;
};

export function TossPresentation({ ref, onReady }: TossPresentationProps) {
  return divinationConfig.toss.presentationMode === TossPresentationMode.Video ? (
    <VideoTossPresentation ref={ref} onReady={onReady} />
  ) : (
    <AnimatedCoinTossPresentation ref={ref} />
  );
}
