import type { VoiceMaterial } from '@/shared/speech/voice-material';
import type { MixedVoice } from './types';

/** A voice that the server is still to describe. */
export type AwaitedVoice = { voice_material_id: string; display_name?: string };

export type VoiceSelection = {
  /** One voice at most. */
  mixedVoices: readonly MixedVoice[];
  /** Becomes the selection when it arrives, unless the user has decided otherwise by then. */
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

/** For a voice that is no more: another one that is still awaited may come. */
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
