import { speechClient } from '@/features/voice/playback/SpeechPlayback';
import { SpeechClient } from '@/shared/speech/speech-client';
import type { CustomSpeechSource } from '@/shared/speech/speech-playback-controller';
import {
  SpeechAudioFormat,
  VOICE_MATERIAL_DEFAULT_SAMPLE_RATE,
} from '@/shared/speech/voice-material';

type ChatSpeechTarget = { messageId: string; contentIndex: number };

/** Creates a source that streams one item of a stored message as speech from the server. */
export function createChatMessageSpeechSource(target: ChatSpeechTarget): CustomSpeechSource {
  const createNativeSource = () =>
    speechClient.buildRequest('/chat/synthesizeAudioStream', {
      ...target,
      format: SpeechAudioFormat.Pcm,
    });
  return {
    sampleRate: VOICE_MATERIAL_DEFAULT_SAMPLE_RATE,
    createNativeSource,
    createStream: async (signal) => SpeechClient.openStream(await createNativeSource(), signal),
  };
}
