import type { EnergyBalances } from '@/shared/energy/math';
import type { ChatMessageContent, ContentItemTranslation } from './message-content';
import type { ServerChatMessage } from './message-list';
import type { RelationshipStageThresholds } from './relationship';
import type { AgentMode, ChatNameBadgeKey, ChatSessionMode, RealtimeStatus } from './sessions';

export type TranslatedContent = { contentIndex: number; translation: ContentItemTranslation };

/** The stage that two users have reached, as the server counts it. */
export type SessionRelationship = { stage: string; thresholds: RelationshipStageThresholds };

/** The answer of GET /chat/getMessages. */
export type ChatMessagesPage = {
  items?: ServerChatMessage[] | null;
  realtime_status?: RealtimeStatus | null;
  intimacy_score?: number | null;
  relationship?: SessionRelationship | null;
  balances?: EnergyBalances;
  insufficientAiEnergy?: boolean;
};

/** The answer of POST /chat/sendMessage. */
export type ChatSendReply = { sessionId: string; content: ChatMessageContent; createdAt: number };

/** A tag shown after a name. */
export type ChatNameBadge = { key: ChatNameBadgeKey; label: string };

/** One session of the session lists; one that was just opened has no last message yet. */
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
  /** On a story session: the minichat session with the same counterpart. */
  boundMinichatSessionId?: string;
  boundMinichatUnreadCount?: number;
};

export type ChatContactListItem = {
  contact_user_id: string;
  /** May be empty. */
  nickname: string;
  avatar_url: string | null;
  /** Pages the list. */
  created_at: number;
};

export type ChatAddFriendResult = {
  sessionId: string;
  /** The peer in that session; for a published character the user's own copy of it. */
  toUserId: string;
  session_mode: ChatSessionMode;
  nickname: string;
  avatar_url: string | null;
  agent_mode: AgentMode;
};

/** The answer of POST /chat/generateQuickOptions. */
export type QuickOptionsResult = {
  quickOptions: { dialogue_choices: string[] };
  balances: EnergyBalances;
};

/** The answer of POST /chat/translateMessage. */
export type ChatTranslateMessageResult = { translations?: TranslatedContent[] | null };
