import { useEffect, useState } from 'react';
import type { VoiceMaterial } from '@/shared/speech/voice-material';
import { apiVoiceMaterialsGetById } from '../api';
import {
  forgetVoice,
  NO_SELECTION,
  type PendingVoice,
  receiveVoice,
  selectVoice,
  updateMixedVoiceDisplayName,
  type VoiceSelection,
} from './mixedVoices';

export function useVoiceSelection(initial: PendingVoice | undefined) {
  const [selection, setSelection] = useState<VoiceSelection>(() => ({
    ...NO_SELECTION,
    pendingVoice: initial?.voice_material_id ? initial : null,
  }));

  const loadVoice = async (pendingVoice: PendingVoice) => {
    let voice: VoiceMaterial | null = null;
    try {
      voice = await apiVoiceMaterialsGetById({ params: { id: pendingVoice.voice_material_id } });
    } catch {
      // The voice may have been deleted. The user can choose another one from the list.
    }
    setSelection((now) => receiveVoice(now, pendingVoice, voice));
  };
  useEffect(() => {
    if (selection.pendingVoice) void loadVoice(selection.pendingVoice);
  }, []);

  const [actions] = useState(() => ({
    select: (voice: VoiceMaterial) => setSelection(selectVoice(voice)),
    clear: () => setSelection(NO_SELECTION),
    /** Resolves once the voice has loaded or failed to load. */
    selectById: (id: string) => {
      const pendingVoice = { voice_material_id: id };
      setSelection((now) => ({ ...now, pendingVoice }));
      return loadVoice(pendingVoice);
    },
    rename: (voiceMaterialId: string, displayName: string) =>
      setSelection((now) => ({
        ...now,
        mixedVoices: updateMixedVoiceDisplayName({
          mixedVoices: now.mixedVoices,
          voiceMaterialId,
          displayName,
        }),
      })),
    forget: (id: string) => setSelection((now) => forgetVoice(now, id)),
  }));
  return { ...selection, ...actions };
}
