import { AiGenerateMediaKind } from '@/shared/energy/billing';
import { LlmModelSection } from '../sections/LlmModelSection';
import { type MediaPrefsEditing, useMediaKindConfig } from './useMediaKindConfig';
import { VideoParamRows } from './VideoParamRows';

export function VideoKindSection({ prefs, onChange }: MediaPrefsEditing) {
  const config = useMediaKindConfig({ kind: AiGenerateMediaKind.Video, prefs, onChange });
  return (
    <LlmModelSection
      title="生视频"
      models={config.models}
      modelRowId={prefs.model_row_id}
      onChangeModelRowId={config.handleChangeModelRowId}
      loading={config.loading}
      quotaHint={config.quotaHint}
      onRetry={config.onRetry}
    >
      <VideoParamRows
        prefs={prefs}
        onChange={onChange}
        videoResolutions={config.paramOptions.video_resolutions}
        ratios={config.paramOptions.ratios}
        durations={config.paramOptions.durations}
        defaults={config.videoDefaults}
        characterVoiceAvailable={config.characterVoiceAvailable}
      />
    </LlmModelSection>
  );
}
