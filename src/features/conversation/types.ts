import type { ContentItem, SkitInputType } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';

export type SetMessages = (
  next: ChatMessage[] | ((current: ChatMessage[]) => ChatMessage[]),
) => void;

export type ChatSendOptions = {
  /** Given when a message is tried again: should the first try have arrived, it still stands once. */
  messageId?: string;
  contents: ContentItem[];
  skit_input_type?: SkitInputType;
  $extraParams?: Record<string, unknown>;
};

/** Has `takeAway` delete the old message, once the new one may go out; it tells whether it is gone. */
export type ResendMessage = (old: ChatMessage, takeAway: () => Promise<boolean>) => unknown;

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
