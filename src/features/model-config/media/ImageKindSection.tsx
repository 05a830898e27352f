import { AiGenerateMediaKind } from '@/shared/energy/billing';
import { LlmModelSection } from '../sections/LlmModelSection';
import { ImageParamRows } from './ImageParamRows';
import { type MediaPrefsEditing, useMediaKindConfig } from './useMediaKindConfig';

export function ImageKindSection({ prefs, onChange }: MediaPrefsEditing) {
  const config = useMediaKindConfig({ kind: AiGenerateMediaKind.Image, prefs, onChange });
  return (
    <LlmModelSection
      title="生图"
      models={config.models}
      modelRowId={prefs.model_row_id}
      onChangeModelRowId={config.handleChangeModelRowId}
      loading={config.loading}
      quotaHint={config.quotaHint}
      onRetry={config.onRetry}
    >
      <ImageParamRows
        prefs={prefs}
        onChange={onChange}
        imageResolutions={config.paramOptions.image_resolutions}
        ratios={config.paramOptions.ratios}
        defaults={config.imageDefaults}
      />
    </LlmModelSection>
  );
}
