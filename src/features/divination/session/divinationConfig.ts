import { env } from '@/platform/env/env';

/** Times, sounds and pictures of a divination. */
export const divinationConfig = {
  toss: {
    minHoldDurationSeconds: env.IS_DEBUG ? 3 : 5,
    /** One throw of a coin, up and down. */
    throwDurationMs: 580,
    throwArcHeight: 46,
  },
  /** By the address of the step. */
  audios: {
    bgm: {
      'enter-mind': require('@assets/audios/weightless.mp3'),
      'focus-matter': require('@assets/audios/music-for-cats.mp3'),
      'start-divination': require('@assets/audios/963hz-crown-chakra-sleep.mp3'),
    },
  },
  images: {
    background: {
      'enter-mind': require('@assets/images/enter-mind-bg.png'),
      'focus-matter': require('@assets/images/focus-matter-bg.png'),
    },
  },
};
