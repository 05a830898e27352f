import { env } from '@/platform/env/env';
import type { ValueOf } from '@/shared/util/types';

export const TossPresentationMode = {
  CoinAnimation: 'coin-animation',
  Video: 'video',
} as const;
export type TossPresentationMode = ValueOf<typeof TossPresentationMode>;

export const divinationConfig = {
  toss: {
    presentationMode: TossPresentationMode.CoinAnimation as TossPresentationMode,
    minHoldDurationSeconds: env.IS_DEBUG ? 3 : 5,
    /** The time that a coin takes to rise and fall. */
    throwDurationMs: 580,
    throwArcHeight: 46,
  },
  videos: {
    /** The shortest valid hold lasts as long as the start clip plus this many shake clips. */
    minShakeCount: 3,
    sources: {
      start: require('@assets/videos/divination-start.mp4'),
      shake: require('@assets/videos/divination-shake.mp4'),
      throw: require('@assets/videos/divination-throw.mp4'),
    },
  },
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
