import type { UserId } from '@/shared/account/session';
import type { ModerationStatus, VoteType } from './moderation';

/** The cover of a moments page whose owner has set none. */
export const DEFAULT_MOMENTS_COVER_OSS_PATH =
  'env-production/static-assets/default-moment-cover-img-1.jpg';

export const POST_CONFIG = {
  MIN_LENGTH: 1,
  MAX_LENGTH: 1000,
  MAX_IMAGES: 9,
  MAX_VIDEOS: 1,
  /** Applies to comments on posts and on works. */
  COMMENT_MAX_LENGTH: 500,
} as const;

/** The event in the character's life that led to the post. */
export type PostLifeEvent = {
  mood: string;
  /** A single emoji, or empty. */
  mood_emoji: string;
  narrative: string;
};

export type PostLocation = { city?: string; place?: string };

export type PostRecord = {
  confession_id: string;
  user_id: UserId;
  nickname: string;
  avatar_url: string;
  content: string;
  /** Ends with "..." if the text was shortened. */
  content_preview: string;
  is_public?: boolean;
  is_purified?: boolean;
  moderation_status?: ModerationStatus;
  moderation_reason?: string;
  image_urls: string[];
  /** Only the first one is shown. */
  video_urls: string[];
  location?: PostLocation;
  created_at: number;
  comment_count: number;
  vote_score: number;
  liker_avatars?: string[] | null;
  liker_nicknames?: string[] | null;
  extra_info?: { life_event?: PostLifeEvent | null };
};

/** The user's new vote and the resulting score. */
export type VoteResult = { vote_type?: VoteType; vote_score: number };
