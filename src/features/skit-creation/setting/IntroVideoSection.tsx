import { memo } from 'react';
import { IntroVideoPlaceholderSection } from '@/features/creation/opening-scene/IntroVideoPlaceholderSection';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';

export const IntroVideoSection = memo(function IntroVideoSection() {
  return (
    <IntroVideoPlaceholderSection
      introVideoUri={useSkitCreateStore(({ draft }) => draft.userFields.intro_videos?.[0])}
      chosenText="已选择视频（本地）"
    />
  );
});
