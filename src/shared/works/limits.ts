/** Cover of the moments feed until the user sets one. */
export const DEFAULT_MOMENTS_COVER_OSS_PATH =
  'env-production/static-assets/default-moment-cover-img-1.jpg';

/** Energy that meditation grants and that purifying a post costs. */
export const MEDITATION_CONFIG = {
  INITIAL_ENERGY: 30,
  PURIFICATION_COST: 15,
  MEDITATION_ENERGY_MIN: 10,
  MEDITATION_ENERGY_MAX: 20,
} as const;

export const POST_CONFIG = {
  MIN_LENGTH: 1,
  MAX_LENGTH: 1000,
  MAX_IMAGES: 9,
  MAX_VIDEOS: 1,
  /** Holds for comments on posts and on works. */
  COMMENT_MAX_LENGTH: 500,
} as const;

/** User-facing messages that a story must show before it can be retold. */
export const SKIT_RETELL_MIN_MESSAGES = 2;
