import type { EnergyBalances } from '@/shared/energy/math';
import type { ChatMessageContent, ContentItemTranslation } from './message-content';
import type { ServerChatMessage } from './message-list';
import type { RelationshipStageThresholds } from './relationship';
import type { AgentMode, ChatNameBadgeKey, ChatSessionMode, RealtimeStatus } from './sessions';

export type TranslatedContent = { contentIndex: number; translation: ContentItemTranslation };

/** The session's current relationship stage and the thresholds of all stages. */
export type SessionRelationship = { stage: string; thresholds: RelationshipStageThresholds };

/** The response of GET /chat/getMessages. */
export type ChatMessagesPage = {
  items?: ServerChatMessage[] | null;
  realtime_status?: RealtimeStatus | null;
  intimacy_score?: number | null;
  relationship?: SessionRelationship | null;
  balances?: EnergyBalances;
  insufficientAiEnergy?: boolean;
};

/** The response of POST /chat/sendMessage. */
export type ChatSendReply = { sessionId: string; content: ChatMessageContent; createdAt: number };

/** A tag shown after a name. */
export type ChatNameBadge = { key: ChatNameBadgeKey; label: string };

export type ChatSessionListItem = {
  sessionId: string;
  toUserId: string;
  nickname: string | null;
  avatar_url: string | null;
  nameBadges?: ChatNameBadge[] | null;
  lastMessage?: string | null;
  lastTime?: number | null;
  unreadCount: number;
  muted?: boolean;
  sessionMode: ChatSessionMode;
  agentMode?: AgentMode;
  /** The minichat session with the same counterpart. Only story sessions have this field. */
  boundMinichatSessionId?: string;
  boundMinichatUnreadCount?: number;
};

export type ChatContactListItem = {
  contact_user_id: string;
  /** May be empty. */
  nickname: string;
  avatar_url: string | null;
  /** In the last row, also the cursor for the next page. */
  created_at: number;
};

export type ChatAddFriendResult = {
  sessionId: string;
  /** The session's counterpart. For a work, this is the user's own copy. */
  toUserId: string;
  session_mode: ChatSessionMode;
  nickname: string;
  avatar_url: string | null;
  agent_mode: AgentMode;
};

/** The response of POST /chat/generateQuickOptions. */
export type QuickOptionsResult = {
  quickOptions: { dialogue_choices: string[] };
  balances: EnergyBalances;
};

/** The response of POST /chat/translateMessage. */
export type ChatTranslateMessageResult = { translations?: TranslatedContent[] | null };
