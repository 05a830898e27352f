import type { VoiceMaterial } from '@/shared/speech/voice-material';
import type { MixedVoice } from './types';

/** A chosen voice whose details are still loading. */
export type AwaitedVoice = { voice_material_id: string; display_name?: string };

export type VoiceSelection = {
  /** At most one voice. */
  mixedVoices: readonly MixedVoice[];
  /** Becomes the selection once it has loaded, unless the user has changed the selection. */
  awaited: AwaitedVoice | null;
};

export const NO_SELECTION: VoiceSelection = { mixedVoices: [], awaited: null };

export function selectVoice(voice: VoiceMaterial): VoiceSelection {
  return { mixedVoices: [{ voice, weight: 100 }], awaited: null };
}

export function receiveVoice(
  selection: VoiceSelection,
  awaited: AwaitedVoice,
  voice: VoiceMaterial | null,
): VoiceSelection {
  if (selection.awaited !== awaited) return selection;
  return voice ? selectVoice(voice) : { ...selection, awaited: null };
}

/** Removes a deleted voice from the selection. Another voice that is still loading stays. */
export function forgetVoice({ mixedVoices, awaited }: VoiceSelection, id: string): VoiceSelection {
  return {
    mixedVoices: mixedVoices.filter(({ voice }) => voice.voice_material_id !== id),
    awaited: awaited?.voice_material_id === id ? null : awaited,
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
