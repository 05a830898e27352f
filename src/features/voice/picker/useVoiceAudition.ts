import { usePathname } from 'expo-router';
import { useEffect, useState } from 'react';
import { onEarphonesDisconnect } from '@/platform/device/earphones';
import { onForegroundChange } from '@/platform/device/foreground';
import { showFailure } from '@/platform/server/showFailure';
import {
  SpeechAudioFormat,
  VOICE_MATERIAL_DEFAULT_SAMPLE_RATE,
  type VoiceMaterial,
} from '@/shared/speech/voice-material';
import { createInvalidator } from '@/shared/util/timing';
import { message } from '@/ui/overlays/toast/message';
import { mapUiEffectToParams, type VoiceUiEffect } from '../effects/voiceUiEffect';
import { SpeechPlayback } from '../playback/SpeechPlayback';
import { silencePlayback } from '../playback/silencePlayback';

type Audition = { voice: VoiceMaterial | undefined; effect: VoiceUiEffect; text: string };

/** Plays previews of voices. Changing the text or the effects doesn't affect a running preview. */
export function useVoiceAudition() {
  const [isAuditioning, setIsAuditioning] = useState(false);
  const [invalidateEarlier] = useState(createInvalidator);

  const stop = () => {
    invalidateEarlier();
    SpeechPlayback.stop();
    setIsAuditioning(false);
  };
  const leave = () => {
    stop();
    silencePlayback();
  };
  // Stops the preview when the user opens another page. Watches the address, because a sheet is
  // rendered outside the pages.
  useEffect(() => leave, [usePathname()]);
  // On a phone, speech would continue after the user has left the app.
  useEffect(() => onForegroundChange(leave), []);
  useEffect(() => onEarphonesDisconnect(stop), []);

  const toggleAudition = async ({ voice, effect, text }: Audition) => {
    if (isAuditioning) return stop();
    if (!voice) return message.error('请先选择音色');
    const isNewest = invalidateEarlier();
    setIsAuditioning(true);
    try {
      await SpeechPlayback.play({
        body: {
          voiceMaterialId: String(voice.voice_material_id),
          platform: voice.platform,
          model: voice.model,
          voiceId: voice.platform_voice_id,
          text,
          format: SpeechAudioFormat.Pcm,
          sampleRate: VOICE_MATERIAL_DEFAULT_SAMPLE_RATE,
          ...mapUiEffectToParams(effect.pitch, effect.speed),
        },
      });
    } catch (error) {
      if (isNewest()) showFailure(error, (reason) => `试听失败：${reason}`);
    }
    if (isNewest()) setIsAuditioning(false);
  };
  return { isAuditioning, toggleAudition };
}
