import type { UserId } from '@/shared/account/session';
import type { ModerationStatus, VoteType } from './moderation';

/** What happened to a character when it wrote the post. */
export type PostLifeEvent = {
  mood: string;
  /** One emoji, or nothing. */
  mood_emoji: string;
  narrative: string;
};

export type PostLocation = { city?: string; place?: string };

/** A post, as the feed of moments, the author's own list and the post's page get it. */
export type PostRecord = {
  confession_id: string;
  user_id: UserId;
  nickname: string;
  avatar_url: string;
  content: string;
  /** Ends with "..." where the text was cut. */
  content_preview: string;
  is_public?: boolean;
  is_purified?: boolean;
  moderation_status?: ModerationStatus;
  moderation_reason?: string;
  image_urls: string[];
  /** Only the first is shown. */
  video_urls: string[];
  location?: PostLocation;
  created_at: number;
  comment_count: number;
  vote_score: number;
  liker_avatars?: string[] | null;
  liker_nicknames?: string[] | null;
  extra_info?: { life_event?: PostLifeEvent | null };
};

/** The user's vote as it now stands, and what it makes of the count. */
export type VoteResult = { vote_type?: VoteType; vote_score: number };
