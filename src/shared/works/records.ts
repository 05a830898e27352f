import type { ContentItem } from '@/shared/chat/message-content';
import type { AgentAccessPermit, AgentMode, SkitCharacterType } from '@/shared/chat/sessions';
import type { PendingReviewVersionStatus } from '@/shared/creation/blueprint';
import type { SkitCharacterCard, UserGender } from '@/shared/creation/types';
import type { ModerationStatus } from '@/shared/social/moderation';
import type { DiscoveryListScope, DiscoveryListSort } from './lists';

export type AgentTag = { tag_id: string; name: string };

/** A work in a list of published works or of the user's own works. */
export type BlueprintListItem = {
  /** The id of the agent user that represents the work. */
  user_id: string;
  nickname: string;
  introduction: string;
  /** The first image is the cover. Some works have no list. */
  intro_images?: string[] | null;
  avatar_url: string | null;
  agent_mode: AgentMode;
  popularity: number;
  updated_at: number;
  /** Null for official works. */
  creator_nickname: string | null;
  blueprint_pinned_at: string | number | null;
  access_permit: AgentAccessPermit;
  /** Null while no version is live. */
  current_version_id: string | number | null;
  pending_review_version_status: PendingReviewVersionStatus | null;
};

/** A work that the user likes. `created_at` is the time of the like. */
export type LikedWork = BlueprintListItem & { created_at: number };

export type MyCreationCounts = { draft: number; private: number; public: number };

/** The query of GET /chat/getBlueprintAgentList. Undefined parameters aren't sent. */
export type BlueprintAgentListQuery = {
  cursor?: string;
  keyword?: string;
  /** A single tag id, despite the name. */
  tagIds?: string;
  sort?: DiscoveryListSort;
  agentMode?: AgentMode | 'all';
  scope?: DiscoveryListScope;
  accessPermit?: AgentAccessPermit;
  listKind?: 'draft';
  limit?: number;
  excludeMine?: 'true';
};

export type ReviewResult = { rejected_reason?: string | null };

/** The review of a work's newest version. Only the author receives it. */
type WorkReview = {
  pending_review_version_status?: PendingReviewVersionStatus | null;
  review_result?: ReviewResult | null;
};

/** The profile of a user or a work, as the viewer may see it. */
export type PublicUserProfile = WorkReview & {
  nickname: string;
  avatar_url: string | null;
  gender: number;
  province: string | null;
  city: string | null;
  introduction: string | null;
  intro_images: string[];
  recent_image_urls: string[];
  moments_cover_url: string | null;
  /** `withFriendCheck` in the request adds `isFriend`, `sessionId` and `toUserId`. */
  isFriend?: boolean;
  sessionId?: string | null;
  /**
   * The id to chat with, or null if the viewer isn't friends with this profile. For a work, it is
   * the id of the viewer's own copy.
   */
  toUserId?: string | null;
  /** True for an original work, false for a copy or a user. */
  isProtoAgent: boolean;
  isBlueprintLivePublished: boolean;
  isBlueprintCreatorViewer: boolean;
  isOwnedForkViewer?: boolean;
  blueprint_user_id: string | null;
  agent_public_version_id: string | number | null;
};

/** The response of GET /works/getOverview. */
export type WorkOverview = WorkReview & {
  nickname: string;
  avatar_url: string;
  intro_images?: string[] | null;
  introduction?: string;
  /** The world, background and rules of a story. */
  bible?: string;
  creator_note?: string;
  profile_sections?: { key: string; text: string }[] | null;
  prologue?: { contents: ContentItem[] };
  characters: WorkOverviewCharacter[] | null;
  agent_mode: AgentMode;
  tag_names: string[] | null;
  popularity: number;
  like_count: number;
  is_liked: boolean;
  comment_count: number;
  created_at: number;
  /** The three creator fields are missing for official works. */
  creator_user_id?: string;
  creator_nickname?: string;
  creator_avatar_url?: string;
  is_blueprint_creator_viewer: boolean;
  is_blueprint_live_published: boolean;
  viewer_has_fork: boolean;
  viewer_has_fork_custom_settings: boolean;
};

/** One member of a story's cast. */
export type WorkOverviewCharacter = {
  id: string;
  type: SkitCharacterType;
  nickname: string;
  avatar_url: string;
  portrait_url: string;
  role?: string;
  gender: UserGender;
  card: SkitCharacterCard;
};

export type WorkComment = {
  comment_id: string;
  /** Null or absent for a comment on the work itself. */
  root_comment_id?: string | null;
  content: string;
  /** The last comment's time is the cursor of the next page. */
  created_at: number;
  nickname: string;
  avatar_url?: string;
  is_author: boolean;
  is_mine: boolean;
  is_liked: boolean;
  like_count: number;
  reply_count: number;
  reply_to_nickname?: string;
  moderation_status: ModerationStatus;
  moderation_reason?: string;
  has_my_unapproved_replies: boolean;
};
