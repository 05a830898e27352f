import type { ValueOf } from '@/shared/util/types';

export const SpeechPlatform = { Volc: 'volc', DashScope: 'dashscope' } as const;
export type SpeechPlatform = ValueOf<typeof SpeechPlatform>;

export const SpeechModelFamily = {
  VolcSeed: 'volc_seed',
  CosyVoice: 'cosyvoice',
  QwenAudioTts: 'qwen_audio_tts',
  QwenTts: 'qwen_tts',
  MiniMax: 'minimax',
} as const;
export type SpeechModelFamily = ValueOf<typeof SpeechModelFamily>;

export const SpeechCapability = {
  SynthesizeBuffered: 'synthesize_buffered',
  SynthesizeStream: 'synthesize_stream',
  ProfileVoice: 'profile_voice',
  CloneVoice: 'clone_voice',
  ListClonedVoices: 'list_cloned_voices',
  GetClonedVoice: 'get_cloned_voice',
  DeleteClonedVoice: 'delete_cloned_voice',
  ManageQuota: 'manage_quota',
} as const;
export type SpeechCapability = ValueOf<typeof SpeechCapability>;

export const SpeechDelivery = { Buffered: 'buffered', Stream: 'stream' } as const;
export type SpeechDelivery = ValueOf<typeof SpeechDelivery>;

export const SpeechAudioFormat = {
  Mp3: 'mp3',
  Pcm: 'pcm',
  Wav: 'wav',
  OggOpus: 'ogg_opus',
  Opus: 'opus',
} as const;
export type SpeechAudioFormat = ValueOf<typeof SpeechAudioFormat>;

export const SpeechVolcTransport = { Http: 'http', Ws: 'ws' } as const;
export type SpeechVolcTransport = ValueOf<typeof SpeechVolcTransport>;

export const SpeechTextPushMode = { Full: 'full', Char: 'char' } as const;
export type SpeechTextPushMode = ValueOf<typeof SpeechTextPushMode>;

export const SpeechVoiceSource = {
  System: 'system',
  Cloned: 'cloned',
  Designed: 'designed',
  Catalog: 'catalog',
} as const;
export type SpeechVoiceSource = ValueOf<typeof SpeechVoiceSource>;

export const SpeechVoiceListSource = {
  System: 'system',
  Cloned: 'cloned',
  Designed: 'designed',
  All: 'all',
} as const;
export type SpeechVoiceListSource = ValueOf<typeof SpeechVoiceListSource>;

export const SpeechQuotaActionType = {
  OrderSlots: 'order_slots',
  RenewSlots: 'renew_slots',
  Alias: 'alias',
} as const;
export type SpeechQuotaActionType = ValueOf<typeof SpeechQuotaActionType>;

export const SpeechVoiceGender = { Female: 'female', Male: 'male', Unknown: 'unknown' } as const;
export type SpeechVoiceGender = ValueOf<typeof SpeechVoiceGender>;

export const VoiceMaterialType = {
  Official: 'official',
  Cloned: 'cloned',
  Designed: 'designed',
} as const;
export type VoiceMaterialType = ValueOf<typeof VoiceMaterialType>;

export const VoiceMaterialSource = { Official: 'official', User: 'user' } as const;
export type VoiceMaterialSource = ValueOf<typeof VoiceMaterialSource>;

/** The server's values, which are also the labels that users see. */
export const VoiceMaterialAgeGroup = {
  Young: '青年',
  MiddleAged: '中年',
  Senior: '中老年',
} as const;
export type VoiceMaterialAgeGroup = ValueOf<typeof VoiceMaterialAgeGroup>;

/** A voice from the official library or from the user's library. */
export type VoiceMaterial = {
  voice_material_id: string;
  display_name: string;
  voice_type: VoiceMaterialType;
  gender: SpeechVoiceGender;
  age_group: VoiceMaterialAgeGroup | '';
  tags?: string[] | null;
  /** A full address or a storage path. */
  demo_audio_url?: string;
  platform: SpeechPlatform;
  model: string;
  platform_voice_id: string;
};

/** The value "all" means no filter and is never sent. */
export type VoiceMaterialFilterOption = { value: string; label: string };

export const VOICE_MATERIAL_GENDER_OPTIONS: readonly VoiceMaterialFilterOption[] = [
  { value: 'all', label: '全部性别' },
  { value: SpeechVoiceGender.Male, label: '男' },
  { value: SpeechVoiceGender.Female, label: '女' },
];

export const VOICE_MATERIAL_AGE_OPTIONS: readonly VoiceMaterialFilterOption[] = [
  { value: 'all', label: '全部年龄' },
  ...Object.values(VoiceMaterialAgeGroup).map((value) => ({ value, label: value })),
];

export const VOICE_MATERIAL_DEFAULT_PAGE_SIZE = 30;
export const VOICE_MATERIAL_DEFAULT_PREVIEW_TEXT =
  '这故事里藏着几处只有你懂的暗号——找齐了，我答你一个问题。';
export const VOICE_MATERIAL_PREVIEW_TEXT_MAX_LEN = 100;
export const VOICE_MATERIAL_DEFAULT_SAMPLE_RATE = 24000;

export const VOICE_MATERIAL_CLONE_MIN_RECORD_SECONDS = 10;
export const VOICE_MATERIAL_CLONE_MAX_RECORD_SECONDS = 60;
export const VOICE_MATERIAL_CLONE_SAMPLE_AUDIO_MAX_MB = 10;
export const VOICE_MATERIAL_CLONE_SAMPLE_AUDIO_MAX_BYTES =
  VOICE_MATERIAL_CLONE_SAMPLE_AUDIO_MAX_MB * 1024 * 1024;
export const VOICE_MATERIAL_CLONE_SAMPLE_FILE_MAX_MB = 50;
export const VOICE_MATERIAL_CLONE_SAMPLE_FILE_MAX_BYTES =
  VOICE_MATERIAL_CLONE_SAMPLE_FILE_MAX_MB * 1024 * 1024;

export const VOICE_MATERIAL_DEFAULT_EFFECT_PARAMS = { rate: 1, pitch: 1, volume: 50 } as const;

/** The pitch slider's range from -6 to 6 corresponds to pitch factors from 0.5 to 1.5. */
export const VOICE_MATERIAL_UI_DEFAULT_PITCH = 0;
export const VOICE_MATERIAL_UI_MIN_PITCH = -6;
export const VOICE_MATERIAL_UI_MAX_PITCH = 6;
export const VOICE_MATERIAL_UI_MIN_NORMALIZED_PITCH = 0.5;
export const VOICE_MATERIAL_UI_MAX_NORMALIZED_PITCH = 1.5;

export const VOICE_MATERIAL_UI_DEFAULT_SPEED = VOICE_MATERIAL_DEFAULT_EFFECT_PARAMS.rate;
export const VOICE_MATERIAL_UI_MIN_SPEED = 0.5;
export const VOICE_MATERIAL_UI_MAX_SPEED = 1.5;

/** Rounds the duration of a sound to whole seconds for display. The minimum is 1. */
export function normalizeSpeechDurationSec(durationMs: unknown): number | undefined {
  if (typeof durationMs !== 'number' || !Number.isFinite(durationMs) || durationMs <= 0) {
    return undefined;
  }
  return Math.max(1, Math.round(durationMs / 1000));
}
