import { useEffect, useState } from 'react';
import type { VoiceMaterial } from '@/shared/speech/voice-material';
import { apiVoiceMaterialsGetById } from '../api';
import {
  type AwaitedVoice,
  forgetVoice,
  NO_SELECTION,
  receiveVoice,
  selectVoice,
  updateMixedVoiceDisplayName,
  type VoiceSelection,
} from './mixedVoices';

export function useVoiceSelection(initial: AwaitedVoice | undefined) {
  const [selection, setSelection] = useState<VoiceSelection>(() => ({
    ...NO_SELECTION,
    awaited: initial?.voice_material_id ? initial : null,
  }));

  const receive = async (awaited: AwaitedVoice) => {
    let voice: VoiceMaterial | null = null;
    try {
      voice = await apiVoiceMaterialsGetById({ params: { id: awaited.voice_material_id } });
    } catch {
      // The voice may have been deleted. The user can choose another one from the list.
    }
    setSelection((now) => receiveVoice(now, awaited, voice));
  };
  useEffect(() => {
    if (selection.awaited) void receive(selection.awaited);
  }, []);

  const [actions] = useState(() => ({
    select: (voice: VoiceMaterial) => setSelection(selectVoice(voice)),
    clear: () => setSelection(NO_SELECTION),
    /** Selects the voice once it has loaded. Also resolves if loading fails. */
    selectById: (id: string) => {
      const awaited = { voice_material_id: id };
      setSelection((now) => ({ ...now, awaited }));
      return receive(awaited);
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
