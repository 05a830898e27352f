import { memo } from 'react';
import { BgmSection as BgmRow } from '@/features/creation/opening-scene/BgmSection';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';

export const BgmSection = memo(function BgmSection() {
  return <BgmRow bgmName={useSkitCreateStore(({ draft }) => draft.bgm_name)} />;
});
