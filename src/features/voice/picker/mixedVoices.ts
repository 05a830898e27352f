import type { VoiceMaterial } from '@/shared/speech/voice-material';
import type { MixedVoice } from './types';

/** A chosen voice whose details are still loading. */
export type PendingVoice = { voice_material_id: string; display_name?: string };

export type VoiceSelection = {
  /** At most one voice. */
  mixedVoices: readonly MixedVoice[];
  /** Becomes the selection once it has loaded, unless the user has changed the selection. */
  pendingVoice: PendingVoice | null;
};

export const NO_SELECTION: VoiceSelection = { mixedVoices: [], pendingVoice: null };

export function selectVoice(voice: VoiceMaterial): VoiceSelection {
  return { mixedVoices: [{ voice, weight: 100 }], pendingVoice: null };
}

export function receiveVoice(
  selection: VoiceSelection,
  pendingVoice: PendingVoice,
  voice: VoiceMaterial | null,
): VoiceSelection {
  if (selection.pendingVoice !== pendingVoice) return selection;
  return voice ? selectVoice(voice) : { ...selection, pendingVoice: null };
}

/** Removes a deleted voice from the selection. Another voice that is still loading stays. */
export function forgetVoice(
  { mixedVoices, pendingVoice }: VoiceSelection,
  id: string,
): VoiceSelection {
  return {
    mixedVoices: mixedVoices.filter(({ voice }) => voice.voice_material_id !== id),
    pendingVoice: pendingVoice?.voice_material_id === id ? null : pendingVoice,
  };
}

export function updateMixedVoiceDisplayName({
  mixedVoices,
  voiceMaterialId,
  displayName,
}: {
  mixedVoices: readonly MixedVoice[];
  voiceMaterialId: string;
  displayName: string;
}): MixedVoice[] {
  return mixedVoices.map((entry) =>
    entry.voice.voice_material_id === voiceMaterialId
      ? { ...entry, voice: { ...entry.voice, display_name: displayName } }
      : entry,
  );
}
