import type {
  GenerateMediaAspectRatio,
  LlmVideoResolution,
} from '@/shared/generation/media-params';
import type { GenerateMediaVideoParams } from '@/shared/generation/media-prefs';
import { useNewest } from '@/ui/hooks/useNewest';
import { MediaParamRow } from './MediaParamRow';
import { MediaRatioRow } from './MediaRatioRow';
import { renderVideoToggleRow } from './renderVideoToggleRow';
import type { MediaPrefsEditing } from './useMediaKindConfig';

type VideoParamRowsProps = MediaPrefsEditing & {
  videoResolutions: readonly LlmVideoResolution[];
  ratios: readonly GenerateMediaAspectRatio[];
  durations: readonly number[];
  defaults: Required<GenerateMediaVideoParams> | undefined;
  characterVoiceAvailable: boolean;
};

export function VideoParamRows({
  prefs,
  onChange,
  videoResolutions,
  ratios,
  durations,
  defaults,
  characterVoiceAvailable,
}: VideoParamRowsProps) {
  const newest = useNewest({ prefs, onChange });
  const set = (params: GenerateMediaVideoParams) => {
    const newestPrefs = newest.current.prefs;
    newest.current.onChange({
      ...newestPrefs,
      video_params: { ...newestPrefs.video_params, ...params },
    });
  };
  const { resolution, ratio, duration, generate_audio, enable_character_voice } =
    prefs.video_params;
  return (
    <>
      <MediaParamRow
        title="分辨率"
        fullTitle="视频分辨率"
        value={resolution}
        allowed={videoResolutions}
        productDefault={defaults?.resolution}
        onChoose={(chosen) => set({ resolution: chosen })}
      />
      <MediaRatioRow
        fullTitle="视频比例"
        value={ratio}
        allowed={ratios}
        productDefault={defaults?.ratio}
        onChoose={(chosen) => set({ ratio: chosen })}
      />
      <MediaParamRow
        title="时长"
        fullTitle="视频时长"
        value={duration}
        allowed={durations}
        productDefault={defaults?.duration}
        format={(seconds) => `${seconds} 秒`}
        onChoose={(chosen) => set({ duration: chosen })}
      />
      {defaults &&
        renderVideoToggleRow({
          title: '生成声音',
          subtitle: '对白、环境音与配乐',
          value: generate_audio ?? defaults.generate_audio,
          onChange: (isOn) => set({ generate_audio: isOn }),
        })}
      {defaults &&
        characterVoiceAvailable &&
        renderVideoToggleRow({
          title: '启用角色声音',
          subtitle: '仅作参考，实际人物声音会根据形象调整',
          value: enable_character_voice ?? defaults.enable_character_voice,
          onChange: (isOn) => set({ enable_character_voice: isOn }),
        })}
    </>
  );
}
