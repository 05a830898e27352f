import type { SkitCharacterCard } from '@/shared/creation/types';
import type { ChatNameBadge } from './records';
import type {
  AgentMode,
  AgentRole,
  ChatSessionMode,
  SkitCharacterType,
  VoiceFallback,
} from './sessions';

/** Details of a story's speakers. Maps are keyed by the speaker's name. */
export type SkitManifest = {
  speaker_avatars?: Record<string, string>;
  speaker_casts?: Record<
    string,
    { card: SkitCharacterCard; role?: string; type: SkitCharacterType }
  >;
  voiced_speakers?: string[] | null;
  voice_fallback?: VoiceFallback;
};

/** The counterpart. For a work, this is the viewer's own copy. */
export type ChatSessionPeer = {
  user_id: string;
  nickname: string | null;
  avatar_url?: string | null;
  is_agent?: number;
  agent_role?: AgentRole;
  agent_mode?: AgentMode;
  nameBadges?: ChatNameBadge[] | null;
  has_voice?: boolean;
  intro_images?: string[] | null;
  introduction?: string;
  chat_backgrounds?: string[] | null;
  isOwnedForkViewer?: boolean;
  /** The work that the copy was made from. */
  fork_user_id?: string | null;
  current_public_version_id?: number | null;
  upgrade_available?: boolean;
  upgrade_target_version_id?: string | null;
  upgrade_target_public_version_id?: number | null;
  upgrade_target_at?: number | null;
  upgrade_target_is_pending_review?: boolean;
  fork_last_edited_at?: number | null;
  popularity?: number;
  like_count?: number;
  is_liked?: boolean;
  skit_manifest?: SkitManifest;
  /** The name of the character that the user plays in a story. */
  player_character_name?: string;
};

/** The response of GET /chat/getSessionInfo. */
export type ChatSessionInfo = {
  sessionId: string;
  sessionMode: ChatSessionMode;
  first_message_at?: number | null;
  last_message_at?: number | null;
  boundMinichatUnreadCount?: number;
  fromUser: { avatar_url?: string | null; nickname: string | null };
  toUser: ChatSessionPeer;
};
