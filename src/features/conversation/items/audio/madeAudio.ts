import { registerUserScopedReset } from '@/platform/session/userScopedStores';
import { apiChatEnsureAudio, type EnsuredAudio } from '../../api';

type AudioPlace = { messageId: string; contentIndex: number };

/** Kept outside the bubbles, because a long chat unmounts and remounts them while it scrolls. */
const made = new Map<string, EnsuredAudio>();
const underWay = new Map<string, Promise<EnsuredAudio>>();

registerUserScopedReset(() => {
  made.clear();
  underWay.clear();
});

const keyOf = ({ messageId, contentIndex }: AudioPlace) => `${messageId}-${contentIndex}`;

export function readMadeAudio(place: AudioPlace): EnsuredAudio | undefined {
  return made.get(keyOf(place));
}

/**
 * Makes the server generate the audio of a voice item and caches it until sign-out. Simultaneous
 * calls share one request.
 */
export function makeAudio(place: AudioPlace, silentError: boolean): Promise<EnsuredAudio> {
  const key = keyOf(place);
  const request = async () => {
    try {
      const audio = await apiChatEnsureAudio({ bodyParams: place, silentError });
      if (!audio?.sourceUrl) throw new Error('语音准备失败');
      if (underWay.get(key) === making) made.set(key, audio);
      return audio;
    } finally {
      if (underWay.get(key) === making) underWay.delete(key);
    }
  };
  const making = underWay.get(key) ?? request();
  underWay.set(key, making);
  return making;
}
