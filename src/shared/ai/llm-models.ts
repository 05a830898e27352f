import type { ValueOf } from '@/shared/util/types';

export const LlmModelType = {
  Text: 'text',
  ImageGen: 'image_gen',
  VideoGen: 'video_gen',
  SpeechTts: 'speech_tts',
  SpeechSlot: 'speech_slot',
  AudioUnderstand: 'audio_understand',
} as const;
export type LlmModelType = ValueOf<typeof LlmModelType>;

export const LlmModelStatus = {
  Enabled: 'enabled',
  Disabled: 'disabled',
  Unavailable: 'unavailable',
} as const;
export type LlmModelStatus = ValueOf<typeof LlmModelStatus>;

export const LlmVendorStatus = { Enabled: 'enabled', Disabled: 'disabled' } as const;
export type LlmVendorStatus = ValueOf<typeof LlmVendorStatus>;

export const LlmVendorEndpointKind = {
  OpenAiCompat: 'openai_compat',
  Native: 'native',
  SpeechWs: 'speech_ws',
  SpeechHttpCustomization: 'speech_http_customization',
  SpeechHttpMultimodal: 'speech_http_multimodal',
} as const;
export type LlmVendorEndpointKind = ValueOf<typeof LlmVendorEndpointKind>;

export function llmModelStatusSortRank(status: string): number {
  if (status === LlmModelStatus.Enabled) return 0;
  return status === LlmModelStatus.Disabled ? 1 : 2;
}

type ListedLlmModel = { is_default: boolean; status: string; sort_order: number };

export function compareLlmModelsForAdminList({
  a,
  b,
}: {
  a: ListedLlmModel;
  b: ListedLlmModel;
}): number {
  return (
    Number(b.is_default) - Number(a.is_default) ||
    llmModelStatusSortRank(a.status) - llmModelStatusSortRank(b.status) ||
    a.sort_order - b.sort_order
  );
}
