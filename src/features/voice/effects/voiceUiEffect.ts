import type { VoiceEffectParams } from '@/shared/creation/types';
import {
  VOICE_MATERIAL_DEFAULT_EFFECT_PARAMS,
  VOICE_MATERIAL_UI_DEFAULT_PITCH,
  VOICE_MATERIAL_UI_DEFAULT_SPEED,
  VOICE_MATERIAL_UI_MAX_NORMALIZED_PITCH,
  VOICE_MATERIAL_UI_MAX_PITCH,
  VOICE_MATERIAL_UI_MIN_NORMALIZED_PITCH,
} from '@/shared/speech/voice-material';

/** The values of the two sliders: pitch in whole steps around 0, and speed as a factor. */
export type VoiceUiEffect = { pitch: number; speed: number };

const NEUTRAL = VOICE_MATERIAL_DEFAULT_EFFECT_PARAMS;
/** The difference between the neutral pitch factor and the factor at either end of the slider. */
const PITCH_REACH =
  (VOICE_MATERIAL_UI_MAX_NORMALIZED_PITCH - VOICE_MATERIAL_UI_MIN_NORMALIZED_PITCH) / 2;

export function mapUiEffectToParams(pitch: number, speed: number): VoiceEffectParams {
  return {
    pitch: NEUTRAL.pitch + (pitch / VOICE_MATERIAL_UI_MAX_PITCH) * PITCH_REACH,
    rate: speed,
    volume: NEUTRAL.volume,
  };
}

/** Returns the slider values for stored effects, even if they are outside the sliders' range. */
export function mapParamsToUiEffect(params?: Partial<VoiceEffectParams> | null): VoiceUiEffect {
  const { pitch = NEUTRAL.pitch, rate = VOICE_MATERIAL_UI_DEFAULT_SPEED } = params ?? {};
  return {
    pitch: Math.round(((pitch - NEUTRAL.pitch) / PITCH_REACH) * VOICE_MATERIAL_UI_MAX_PITCH),
    speed: rate,
  };
}

export function isDefaultVoiceUiEffect(pitch: number, speed: number): boolean {
  return pitch === VOICE_MATERIAL_UI_DEFAULT_PITCH && speed === VOICE_MATERIAL_UI_DEFAULT_SPEED;
}
