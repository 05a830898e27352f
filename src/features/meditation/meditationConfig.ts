import { env } from '@/platform/env/env';

export const meditationConfig = {
  /** Shorter holds earn no energy. */
  minDurationSeconds: env.IS_DEBUG ? 3 : 180,
  audios: { bgm: { meditation: require('@assets/audios/963hz-crown-chakra-sleep.mp3') } },
};
