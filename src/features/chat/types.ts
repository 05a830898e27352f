import type { ChatMessageContent, ContentItem, SkitInputType } from '@/shared/chat/message-content';
import type { ChatMessage, ServerChatMessage } from '@/shared/chat/message-list';
import type { RelationshipStageThresholds } from '@/shared/chat/relationship';
import type {
  AgentMode,
  ChatNameBadgeKey,
  ChatSessionMode,
  RealtimeStatus,
} from '@/shared/chat/sessions';
import type { EnergyBalances } from '@/shared/energy/math';

export type SetMessages = (
  next: ChatMessage[] | ((current: ChatMessage[]) => ChatMessage[]),
) => void;

/** The stage that two users have reached, as the server counts it. */
export type SessionRelationship = { stage: string; thresholds: RelationshipStageThresholds };

/** The answer of GET /chat/getMessages. */
export type ChatMessagesPage = {
  items?: ServerChatMessage[];
  realtime_status?: RealtimeStatus | null;
  intimacy_score?: number | null;
  relationship?: SessionRelationship | null;
  balances?: EnergyBalances;
  insufficientAiEnergy?: boolean;
};

/** The answer of POST /chat/sendMessage. */
export type ChatSendReply = { sessionId: string; content: ChatMessageContent; createdAt: number };

export type ChatSendOptions = {
  /** Given when a message is tried again: should the first try have arrived, it still stands once. */
  messageId?: string;
  contents: ContentItem[];
  skit_input_type?: SkitInputType;
  $extraParams?: Record<string, unknown>;
};

/** The one content item that a row, a menu, a transcript or a translation is about. */
export type BubblePart = { kind: 'content'; index: number };

export type TypewriterTiming = { baseDelayMs?: number; maxDurationMs?: number };

/** How one text is typed out; a new key starts it again. */
export type TypewriterPlayback = {
  active: boolean;
  key: string;
  timing?: TypewriterTiming;
  onComplete?: () => void;
};

export type ContentPresentation =
  { state: 'complete' | 'hidden' } | { state: 'typing'; playback: TypewriterPlayback };

/** What a row offers in the message menu beside what the message itself allows. */
export type MessageRowActions = {
  canConvertAudio?: boolean;
  audioShown?: boolean;
  onConvertAudio?: () => void;
  onCollapseAudio?: () => void;
  canTranslate?: boolean;
  isTranslating?: boolean;
  onTranslate?: () => void;
  hasTranslation?: boolean;
  translationCollapsed?: boolean;
  onToggleTranslation?: () => void;
};

export type MessageMenuTarget = {
  message: ChatMessage;
  bubblePart?: BubblePart;
  rowActions?: MessageRowActions;
};

/** What a recalled message gives back to the composer. */
export type RecallReeditPayload = { text: string; skit_input_type?: SkitInputType };

export type TranslationDisplay = { text?: string; loading: boolean };

export type ChatTranslationHandle = {
  /** Messages are found by their id, since history may arrive between press and answer. */
  onTranslateMessage: (messageId: string, bubblePart?: BubblePart) => Promise<void>;
  /** The items whose translation is on its way, as `messageId:index`. */
  translatingItems: readonly string[];
};

/** A picked picture that waits to be sent. */
export type PendingAttachment = { id: string; uri: string; content: ContentItem };

/** A tag shown after a name. */
export type ChatNameBadge = { key: ChatNameBadgeKey; label: string };

/** One session of the session lists; one that was just opened has no last message yet. */
export type ChatSessionListItem = {
  sessionId: string;
  toUserId: string;
  nickname: string | null;
  avatar_url: string | null;
  nameBadges?: ChatNameBadge[];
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
