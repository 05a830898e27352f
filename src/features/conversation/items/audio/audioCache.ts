import { registerUserScopedReset } from '@/platform/session/userScopedStores';
import { apiChatEnsureAudio, type EnsuredAudio } from '../../api';

type AudioPlace = { messageId: string; contentIndex: number };

/** Kept outside the bubbles, because a long chat unmounts and remounts them while it scrolls. */
const cached = new Map<string, EnsuredAudio>();
const pending = new Map<string, Promise<EnsuredAudio>>();

registerUserScopedReset(() => {
  cached.clear();
  pending.clear();
});

const keyOf = ({ messageId, contentIndex }: AudioPlace) => `${messageId}-${contentIndex}`;

export function getCachedAudio(place: AudioPlace): EnsuredAudio | undefined {
  return cached.get(keyOf(place));
}

/**
 * Makes the server generate the audio of a voice item and caches it until sign-out. Simultaneous
 * calls share one request.
 */
export function requestAudio(place: AudioPlace, silentError: boolean): Promise<EnsuredAudio> {
  const key = keyOf(place);
  const known = cached.get(key);
  // Requests the audio again if its duration is still missing.
  if (known?.durationMs) return Promise.resolve(known);
  const request = async () => {
    try {
      const audio = await apiChatEnsureAudio({ bodyParams: place, silentError });
      if (!audio?.sourceUrl) throw new Error('语音准备失败');
      if (pending.get(key) === promise) cached.set(key, audio);
      return audio;
    } finally {
      if (pending.get(key) === promise) pending.delete(key);
    }
  };
  const promise = pending.get(key) ?? request();
  pending.set(key, promise);
  return promise;
}
