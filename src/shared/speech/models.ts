import { trimText } from '@/shared/util/text';
import type { SpeechSynthesisRequest } from './speech-client';
import {
  SpeechAudioFormat,
  SpeechCapability,
  SpeechDelivery,
  SpeechModelFamily,
  SpeechPlatform,
  VOICE_MATERIAL_DEFAULT_EFFECT_PARAMS,
  VOICE_MATERIAL_DEFAULT_PREVIEW_TEXT,
  VOICE_MATERIAL_DEFAULT_SAMPLE_RATE,
} from './voice-material';

export type SpeechModelRegistration = {
  /** The vendor's own id. */
  model: string;
  platform: SpeechPlatform;
  family: SpeechModelFamily;
  label: string;
  capabilities: readonly SpeechCapability[];
};

type ModelIdentity = Pick<SpeechModelRegistration, 'model' | 'label'>;

const COMMON_CAPABILITIES = [
  SpeechCapability.SynthesizeBuffered,
  SpeechCapability.SynthesizeStream,
  SpeechCapability.ProfileVoice,
  SpeechCapability.CloneVoice,
  SpeechCapability.ListClonedVoices,
  SpeechCapability.GetClonedVoice,
  SpeechCapability.DeleteClonedVoice,
];

function register(
  models: readonly ModelIdentity[],
  shared: Omit<SpeechModelRegistration, keyof ModelIdentity>,
): SpeechModelRegistration[] {
  return models.map(({ model, label }) => ({ model, label, ...shared }));
}

export const SPEECH_MODEL_REGISTRY: readonly SpeechModelRegistration[] = [
  ...register(
    [
      { model: 'seed-tts-2.0', label: '豆包语音 2.0' },
      { model: 'seed-tts-1.0', label: '豆包语音 1.0' },
      { model: 'seed-icl-2.0', label: '豆包复刻 ICL 2.0' },
    ],
    {
      platform: SpeechPlatform.Volc,
      family: SpeechModelFamily.VolcSeed,
      capabilities: [...COMMON_CAPABILITIES, SpeechCapability.ManageQuota],
    },
  ),
  ...register(
    [
      { model: 'cosyvoice-v3-flash', label: 'CosyVoice v3 Flash' },
      { model: 'cosyvoice-v3-plus', label: 'CosyVoice v3 Plus' },
      { model: 'cosyvoice-v2', label: 'CosyVoice v2' },
      { model: 'cosyvoice-v1', label: 'CosyVoice v1' },
      { model: 'cosyvoice-v3.5-flash', label: 'CosyVoice v3.5 Flash' },
      { model: 'cosyvoice-v3.5-plus', label: 'CosyVoice v3.5 Plus' },
    ],
    {
      platform: SpeechPlatform.DashScope,
      family: SpeechModelFamily.CosyVoice,
      capabilities: COMMON_CAPABILITIES,
    },
  ),
  ...register(
    [
      { model: 'qwen-audio-3.0-tts-flash', label: 'Qwen-Audio-TTS Flash' },
      { model: 'qwen-audio-3.0-tts-plus', label: 'Qwen-Audio-TTS Plus' },
    ],
    {
      platform: SpeechPlatform.DashScope,
      family: SpeechModelFamily.QwenAudioTts,
      capabilities: COMMON_CAPABILITIES,
    },
  ),
  {
    model: 'qwen3-tts-vc-2026-01-22',
    label: 'Qwen3-TTS-VC（声音复刻）',
    platform: SpeechPlatform.DashScope,
    family: SpeechModelFamily.QwenTts,
    capabilities: [
      SpeechCapability.SynthesizeBuffered,
      SpeechCapability.SynthesizeStream,
      SpeechCapability.CloneVoice,
      SpeechCapability.ListClonedVoices,
      SpeechCapability.DeleteClonedVoice,
    ],
  },
  ...register(
    [
      { model: 'MiniMax/speech-2.8-turbo', label: 'MiniMax speech-2.8-turbo' },
      { model: 'MiniMax/speech-2.8-hd', label: 'MiniMax speech-2.8-hd' },
      { model: 'MiniMax/speech-02-turbo', label: 'MiniMax speech-02-turbo' },
      { model: 'MiniMax/speech-02-hd', label: 'MiniMax speech-02-hd' },
    ],
    {
      platform: SpeechPlatform.DashScope, // which resells these models
      family: SpeechModelFamily.MiniMax,
      capabilities: [
        SpeechCapability.SynthesizeBuffered,
        SpeechCapability.CloneVoice,
        SpeechCapability.ProfileVoice,
      ],
    },
  ),
];

export const DEFAULT_SPEECH_SYNTHESIZE_REQUEST = {
  text: VOICE_MATERIAL_DEFAULT_PREVIEW_TEXT,
  delivery: SpeechDelivery.Buffered,
  format: SpeechAudioFormat.Mp3,
  sampleRate: VOICE_MATERIAL_DEFAULT_SAMPLE_RATE,
  ...VOICE_MATERIAL_DEFAULT_EFFECT_PARAMS,
} as const satisfies Partial<SpeechSynthesisRequest> & { delivery: SpeechDelivery };

export function resolveSpeechModelRegistration(model: string): SpeechModelRegistration {
  const id = trimText(model);
  const registration = SPEECH_MODEL_REGISTRY.find((entry) => entry.model === id);
  if (!registration) throw new Error(`未登记的语音模型：${model}`);
  return registration;
}

export function assertSpeechCapability(
  model: string,
  capability: SpeechCapability,
): SpeechModelRegistration {
  const registration = resolveSpeechModelRegistration(model);
  if (!registration.capabilities.includes(capability)) {
    throw new Error(`模型 ${model}（${registration.family}）不支持能力：${capability}`);
  }
  return registration;
}

export function listSpeechModelsByPlatform(platform: SpeechPlatform): SpeechModelRegistration[] {
  return SPEECH_MODEL_REGISTRY.filter((registration) => registration.platform === platform);
}
