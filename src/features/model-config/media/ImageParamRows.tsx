import {
  formatGenerateMediaAspectRatioLabel,
  type GenerateMediaAspectRatio,
  type LlmImageResolution,
} from '@/shared/generation/media-params';
import type {
  GenerateMediaImageParams,
  GenerateMediaKindPrefs,
} from '@/shared/generation/media-prefs';
import { useNewest } from '@/ui/controls/useNewest';
import { MediaParamRow } from './MediaParamRow';

type ImageParamRowsProps = {
  prefs: GenerateMediaKindPrefs;
  onChange: (prefs: GenerateMediaKindPrefs) => void;
  imageResolutions: readonly LlmImageResolution[];
  ratios: readonly GenerateMediaAspectRatio[];
  defaults: Required<GenerateMediaImageParams> | undefined;
};

export function ImageParamRows({
  prefs,
  onChange,
  imageResolutions,
  ratios,
  defaults,
}: ImageParamRowsProps) {
  const newest = useNewest({ prefs, onChange });
  const set = (params: GenerateMediaImageParams) => {
    const { prefs: now, onChange: report } = newest.current;
    report({ ...now, image_params: { ...now.image_params, ...params } });
  };
  const { resolution, ratio } = prefs.image_params;
  return (
    <>
      <MediaParamRow
        title="分辨率"
        fullTitle="图片分辨率"
        value={resolution}
        allowed={imageResolutions}
        productDefault={defaults?.resolution}
        onChoose={(chosen) => set({ resolution: chosen })}
      />
      <MediaParamRow
        title="比例"
        fullTitle="图片比例"
        value={ratio}
        placeholder={defaults?.ratio}
        allowed={ratios}
        productDefault={defaults?.ratio}
        format={formatGenerateMediaAspectRatioLabel}
        onChoose={(chosen) => set({ ratio: chosen })}
      />
    </>
  );
}
