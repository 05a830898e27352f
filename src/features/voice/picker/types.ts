import type { VoiceChoice } from '@/shared/creation/types';
import type { VoiceMaterial } from '@/shared/speech/voice-material';

export type MixedVoice = { voice: VoiceMaterial; weight: number };

export type VoicePickerParams = {
  mode?: 'create' | 'edit';
  /** Where the picker was opened from. */
  source?: string;
  /** The current choice, which the picker starts with. */
  initial?: VoiceChoice;
  /** Called when the user has deleted one of their voices, because the caller may still use it. */
  onVoiceDeleted?: (voiceMaterialId: string) => void;
};

/** On a "page", the user can listen to voices, but not change effects or apply a voice. */
export type VoicePickerLayout = 'sheet' | 'page';
