import type { VoiceChoice } from '@/shared/creation/types';
import type { VoiceMaterial } from '@/shared/speech/voice-material';

export type MixedVoice = { voice: VoiceMaterial; weight: number };

export type VoicePickerParams = {
  mode?: 'create' | 'edit';
  /** Where the picker was opened from. */
  source?: string;
  /** The choice to start from. */
  initial?: VoiceChoice;
  /** The user has deleted a voice of their own, which the opener may still hold. */
  onVoiceDeleted?: (voiceMaterialId: string) => void;
};

/** "page" is for looking around: it has neither effects nor a button to apply a voice. */
export type VoicePickerLayout = 'sheet' | 'page';
