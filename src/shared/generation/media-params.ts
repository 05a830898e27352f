import type { ValueOf } from '@/shared/util/types';
import { ownValue } from '@/shared/util/values';
import type { LlmModelCapabilities } from './model-capabilities';

export const GenerateMediaAspectRatio = {
  R9_16: '9:16',
  R16_9: '16:9',
  R1_1: '1:1',
  R3_4: '3:4',
  R4_3: '4:3',
} as const;
export type GenerateMediaAspectRatio = ValueOf<typeof GenerateMediaAspectRatio>;

export const LlmImageResolution = { P1K: '1K', P2K: '2K', P3K: '3K' } as const;
export type LlmImageResolution = ValueOf<typeof LlmImageResolution>;

export const LlmVideoResolution = {
  P480: '480P',
  P720: '720P',
  P1080: '1080P',
  P4K: '4K',
} as const;
export type LlmVideoResolution = ValueOf<typeof LlmVideoResolution>;

/** Without a policy, reference images are optional. */
export const LlmImageReferencePolicy = { Required: 'required', Forbidden: 'forbidden' } as const;
export type LlmImageReferencePolicy = ValueOf<typeof LlmImageReferencePolicy>;

const ASPECT_RATIO_LABELS: Record<GenerateMediaAspectRatio, string> = {
  '9:16': '竖屏 9:16',
  '16:9': '横屏 16:9',
  '1:1': '方形 1:1',
  '3:4': '竖屏 3:4',
  '4:3': '横屏 4:3',
};

export const LLM_IMAGE_RESOLUTION_CAPABILITY_OPTIONS: readonly LlmImageResolution[] =
  Object.values(LlmImageResolution);
export const LLM_VIDEO_RESOLUTION_CAPABILITY_OPTIONS: readonly LlmVideoResolution[] =
  Object.values(LlmVideoResolution);

export const GENERATE_MEDIA_IMAGE_RESOLUTION_OPTIONS = LLM_IMAGE_RESOLUTION_CAPABILITY_OPTIONS;
/** Models may support more resolutions than the product offers. */
export const GENERATE_MEDIA_VIDEO_RESOLUTION_OPTIONS: readonly LlmVideoResolution[] = [
  LlmVideoResolution.P480,
  LlmVideoResolution.P720,
];
export const GENERATE_MEDIA_IMAGE_RATIO_OPTIONS: readonly GenerateMediaAspectRatio[] =
  Object.values(GenerateMediaAspectRatio);
export const GENERATE_MEDIA_VIDEO_RATIO_OPTIONS: readonly GenerateMediaAspectRatio[] = [
  GenerateMediaAspectRatio.R9_16,
  GenerateMediaAspectRatio.R16_9,
];
export const GENERATE_MEDIA_VIDEO_DURATION_OPTIONS: readonly number[] = [5, 10, 15, 20, 25, 30];

export const DEFAULT_GENERATE_MEDIA_IMAGE_PARAMS = {
  resolution: LlmImageResolution.P1K,
  ratio: GenerateMediaAspectRatio.R9_16,
} as const;

export const DEFAULT_GENERATE_MEDIA_VIDEO_PARAMS = {
  resolution: LlmVideoResolution.P480,
  ratio: GenerateMediaAspectRatio.R9_16,
  duration: 5,
  generate_audio: true,
  enable_character_voice: true,
} as const;

export function parseGenerateMediaAspectRatio(value: unknown): GenerateMediaAspectRatio | null {
  const text = typeof value === 'string' ? value.trim() : null;
  return GENERATE_MEDIA_IMAGE_RATIO_OPTIONS.find((ratio) => ratio === text) ?? null;
}

export function formatGenerateMediaAspectRatioLabel(ratio: GenerateMediaAspectRatio): string {
  return ownValue(ASPECT_RATIO_LABELS, ratio) ?? '';
}

export function parseLlmImageResolution(value: unknown): LlmImageResolution | null {
  const text = typeof value === 'string' ? value.trim().toUpperCase() : null;
  return LLM_IMAGE_RESOLUTION_CAPABILITY_OPTIONS.find((tier) => tier === text) ?? null;
}

export function parseLlmVideoResolution(value: unknown): LlmVideoResolution | null {
  const text = typeof value === 'string' ? value.trim() : null;
  return LLM_VIDEO_RESOLUTION_CAPABILITY_OPTIONS.find((tier) => tier === text) ?? null;
}

type MaybeCapabilities = LlmModelCapabilities | null | undefined;

export function llmVideoSupportsReferenceAudio(capabilities: MaybeCapabilities): boolean {
  return capabilities?.video?.supports_reference_audio === true;
}

export function llmVideoUsesCharacterVoice(
  capabilities: MaybeCapabilities,
  enableCharacterVoice?: boolean,
): boolean {
  return llmVideoSupportsReferenceAudio(capabilities) && enableCharacterVoice !== false;
}

export function llmVideoReferenceAudioDurationSeconds(
  capabilities: MaybeCapabilities,
): { min: number; max: number } | null {
  return capabilities?.video?.reference_audio_duration_seconds ?? null;
}

export function assertLlmImageReferenceInputs(
  capabilities: MaybeCapabilities,
  imageCount: number,
): void {
  const policy = capabilities?.image?.reference_policy;
  if (policy === LlmImageReferencePolicy.Required && imageCount < 1) {
    throw new Error('该模型为纯图编，至少需要 1 张参考图');
  }
  if (policy === LlmImageReferencePolicy.Forbidden && imageCount > 0) {
    throw new Error('该模型仅支持文生图，请移除参考图后重试');
  }
}
