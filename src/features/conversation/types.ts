import type { ContentItem, SkitInputType } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';

export type SetMessages = (
  next: ChatMessage[] | ((current: ChatMessage[]) => ChatMessage[]),
) => void;

export type ChatSendOptions = {
  /** A retry reuses the failed attempt's id, so that the message isn't duplicated. */
  messageId?: string;
  contents: ContentItem[];
  skit_input_type?: SkitInputType;
  $extraParams?: Record<string, unknown>;
};

/**
 * Deletes the old message with `deleteOld`, then sends it again. Sends nothing if `deleteOld`
 * resolves to false.
 */
export type ResendMessage = (old: ChatMessage, deleteOld: () => Promise<boolean>) => unknown;

/** Identifies one content item of a message. */
export type BubblePart = { kind: 'content'; index: number };

export type TypewriterTiming = { baseDelayMs?: number; maxDurationMs?: number };

/** How to type out one text. A new `key` types it again from the start. */
export type TypewriterPlayback = {
  active: boolean;
  key: string;
  timing?: TypewriterTiming;
  onComplete?: () => void;
};

export type ContentPresentation =
  { state: 'complete' | 'hidden' } | { state: 'typing'; playback: TypewriterPlayback };

/** The menu actions that depend on a row's state, such as whether its translation is shown. */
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

/** The text of a recalled message, which the user can edit and send again. */
export type RecallReeditPayload = { text: string; skit_input_type?: SkitInputType };

export type TranslationDisplay = { text?: string; loading: boolean };

export type ChatTranslationHandle = {
  /** Takes an id, because the message may change before the response arrives. */
  onTranslateMessage: (messageId: string, bubblePart?: BubblePart) => Promise<void>;
  /** Items whose translation is pending, as `messageId:index`. */
  translatingItems: readonly string[];
};

export type PendingAttachment = { id: string; uri: string; content: ContentItem };
