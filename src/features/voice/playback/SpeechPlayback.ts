import { Platform } from 'react-native';
import { env } from '@/platform/env/env';
import { NETWORK_FAILURE_TEXT } from '@/platform/server/httpClient';
import { UserAuthService } from '@/platform/session/UserAuthService';
import { registerUserScopedReset } from '@/platform/session/userScopedStores';
import {
  SpeechClient,
  SpeechConnectionError,
  type SpeechSynthesisRequest,
} from '@/shared/speech/speech-client';
import {
  type CustomSpeechSource,
  SpeechPlaybackController,
  type SpeechPlaybackRequest,
} from '@/shared/speech/speech-playback-controller';
import { SpeechAudioFormat } from '@/shared/speech/voice-material';
import { primeWebSpeechAudioContext } from './speechAudioContext';
import { WebSpeechPlaybackHandle } from './WebSpeechPlaybackHandle';

export const speechClient = SpeechClient.create({
  getBaseUrl: () => env.API_URL,
  getAuthHeaders: async (): Promise<Record<string, string>> => {
    const token = await UserAuthService.getToken();
    return token ? { Authorization: `Bearer ${token}` } : {};
  },
});

const controller = new SpeechPlaybackController(speechClient, {
  sourceKind: 'chunks',
  driver: {
    create: (input) => {
      if (input.kind !== 'chunks') throw new Error('语音播放器需要流式响应');
      return WebSpeechPlaybackHandle.create(input.stream, input);
    },
  },
});

/** Plays streamed speech. Starting a speech ends the previous one. */
export class SpeechPlayback {
  /** Resolves when the speech has ended, was stopped or was replaced. Rejects if it failed. */
  static async play(
    request: SpeechPlaybackRequest & { body: SpeechSynthesisRequest },
  ): Promise<void> {
    const body = { ...request.body, format: SpeechAudioFormat.Pcm };
    await playForUser({ ...request, body });
  }

  static async playCustom(
    request: SpeechPlaybackRequest & { customSource: CustomSpeechSource },
  ): Promise<void> {
    await playForUser(request);
  }

  /** Returns whether the speech is paused now. */
  static togglePause(): Promise<boolean> {
    return controller.togglePause();
  }

  static stop(): void {
    controller.stop();
  }

  /** Call this while handling a tap, because browsers block sound until the user has tapped. */
  static prepareForUserGesture(): void {
    if (Platform.OS === 'web') primeWebSpeechAudioContext();
  }
}

async function playForUser(request: SpeechPlaybackRequest): Promise<void> {
  SpeechPlayback.prepareForUserGesture();
  try {
    await controller.play(request);
  } catch (error) {
    throw error instanceof SpeechConnectionError ? new Error(NETWORK_FAILURE_TEXT) : error;
  }
}

registerUserScopedReset(SpeechPlayback.stop);
