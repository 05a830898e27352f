import type {
  GenerateMediaAspectRatio,
  LlmImageResolution,
} from '@/shared/generation/media-params';
import type { GenerateMediaImageParams } from '@/shared/generation/media-prefs';
import { useNewest } from '@/ui/hooks/useNewest';
import { MediaParamRow } from './MediaParamRow';
import { MediaRatioRow } from './MediaRatioRow';
import type { MediaPrefsEditing } from './useMediaKindConfig';

type ImageParamRowsProps = MediaPrefsEditing & {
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
    const newestPrefs = newest.current.prefs;
    newest.current.onChange({
      ...newestPrefs,
      image_params: { ...newestPrefs.image_params, ...params },
    });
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
      <MediaRatioRow
        fullTitle="图片比例"
        value={ratio}
        allowed={ratios}
        productDefault={defaults?.ratio}
        onChoose={(chosen) => set({ ratio: chosen })}
      />
    </>
  );
}
