import { registerUserScopedReset } from '@/platform/session/userScopedStores';
import { apiChatEnsureAudio, type EnsuredAudio } from '../../api';

type AudioPlace = { messageId: string; contentIndex: number };

/** Outlives the bubbles, which a long chat takes down and draws again as it scrolls. */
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

/** Asks the server for a sound, once at a time, and remembers it until the sign-out. */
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
