import { displayTimestamp } from '@/shared/dates';
import { type ChatMessageIdOrigin, generateChatMessageId } from '@/shared/ids';
import type { ValueOf } from '@/shared/util/types';

export const ChatMessageType = {
  SystemDirective: 'system:directive',
  SystemNotice: 'system:notice',
  SystemSkillReturn: 'system:skill-return',
  UserOrAgentMessage: 'user-or-agent:message',
} as const;
export type ChatMessageType = ValueOf<typeof ChatMessageType>;

export const ContentItemType = {
  Narrator: 'narrator',
  Text: 'text',
  UserCommand: 'user-command',
  Image: 'image',
  Video: 'video',
  Sticker: 'sticker',
  Audio: 'audio',
  Transfer: 'transfer',
  Location: 'location',
} as const;
export type ContentItemType = ValueOf<typeof ContentItemType>;

/**
 * The uses of an item's text. `written` text appears in previews and can be edited again after a
 * recall. `typed` text can appear letter by letter.
 */
export type TextUse = 'written' | 'typed' | 'spoken' | 'translated';

type ContentItemTypeMeta = {
  label: string;
  placeholder?: string;
  /** Empty for types without text, such as images. */
  textUses: readonly TextUse[];
};

export const CONTENT_ITEM_TYPE_META: Record<ContentItemType, ContentItemTypeMeta> = {
  narrator: { label: '旁白', placeholder: '输入旁白', textUses: ['written', 'typed', 'spoken'] },
  text: {
    label: '文字',
    placeholder: '输入文字',
    textUses: ['written', 'typed', 'spoken', 'translated'],
  },
  'user-command': { label: '指令', placeholder: '输入指令', textUses: ['written'] },
  image: { label: '图片', textUses: [] },
  video: { label: '视频', textUses: [] },
  sticker: { label: '表情', textUses: [] },
  audio: { label: '语音', placeholder: '输入语音原文', textUses: ['spoken', 'translated'] },
  transfer: { label: '转账', textUses: [] },
  location: { label: '位置', textUses: [] },
};

/** The reason why the server wakes an agent. */
export const ChatWakeType = {
  UserMessage: 'user-message',
  Poke: 'poke',
  Idle: 'idle',
  Plan: 'plan',
  Reactivation: 'reactivation',
  PrologueMessage: 'prologue-message',
} as const;
export type ChatWakeType = ValueOf<typeof ChatWakeType>;

export const SystemDirective = {
  ...ChatWakeType,
  SystemCheck: 'system-check',
  RelationshipChanged: 'relationship-changed',
  ShouldFollowThrough: 'should-follow-through',
  ChangedCreationDraft: 'changed-creation-draft',
  ActivityTip: 'activity-tip',
} as const;
export type SystemDirective = ValueOf<typeof SystemDirective>;

export const SkitInputType = {
  Dialogue: 'dialogue',
  Direction: 'direction',
  Continue: 'continue',
} as const;
export type SkitInputType = ValueOf<typeof SkitInputType>;

/** The `kind` of a generation task. Media items in a message have a `type` instead. */
export const SkitSectionMediaKind = { Image: 'image', Video: 'video' } as const;
export type SkitSectionMediaKind = ValueOf<typeof SkitSectionMediaKind>;

export const SkitSectionMediaStatus = {
  Pending: 'pending',
  Succeeded: 'succeeded',
  Failed: 'failed',
} as const;
export type SkitSectionMediaStatus = ValueOf<typeof SkitSectionMediaStatus>;

/** A generated image or video of a story section. */
export type SkitSectionMedia = {
  /** Chosen by the client that requests the item. Missing on items from older versions. */
  media_id?: string;
  type: 'image' | 'video';
  status: SkitSectionMediaStatus;
  /** The stored address. Empty until the generation has succeeded. */
  value: string;
  created_at_ms: number;
  prompt: string;
  refer_image_urls: string[];
  task_id?: string;
  error_message?: string;
};

export function toSectionMediaType(kind: SkitSectionMediaKind): SkitSectionMedia['type'] {
  return kind === SkitSectionMediaKind.Video ? 'video' : 'image';
}

export function toSectionMediaKind(type: SkitSectionMedia['type']): SkitSectionMediaKind {
  return type === 'video' ? SkitSectionMediaKind.Video : SkitSectionMediaKind.Image;
}

export type TransferValue = { amount: number; remark?: string };

export type LocationValue = {
  place: string;
  address: string;
  latitude?: number;
  longitude?: number;
};

/** Valid only while `sourceText` equals the item's text. */
export type ContentItemTranslation = { text: string; sourceText: string };

/**
 * The item types whose value is a record instead of a string. The server may send them without a
 * value.
 */
export type ContentItemRecords = { transfer: TransferValue; location: LocationValue };

type ContentItemValue = {
  [Type in ContentItemType]: Type extends keyof ContentItemRecords
    ? { type: Type; value?: ContentItemRecords[Type] | null }
    : { type: Type; value: string };
}[ContentItemType];

export type ContentItem = ContentItemValue & {
  /** The speaker's name, in stories and prologues. */
  character?: string;
  valueUnderstandInfo?: unknown;
  translation?: ContentItemTranslation;
  $sourceUrl?: string;
  $audioUrl?: string;
  $audioDurationMs?: number;
};

type ContentBase = {
  messageId: string;
  /** "YYYY-MM-DD HH:mm:ss" in UTC+8. Missing on messages that the client sends. */
  datetime?: string;
};

export type UserOrAgentContent = ContentBase & {
  type: typeof ChatMessageType.UserOrAgentMessage;
  /** May be missing on a reply that only ran a skill. */
  contents?: ContentItem[] | null;
  recalled_at?: number | null;
  skit_input_type?: SkitInputType;
  execute?: { skillId: string };
  direction_choices?: string[] | null;
  dialogue_choices?: string[] | null;
  planTask?: Record<string, unknown>;
  section_medias?: SkitSectionMedia[] | null;
  debugInfos?: Record<string, unknown>;
  billingInfo?: Record<string, unknown>;
  $extraParams?: Record<string, unknown>;
};

export type SystemDirectiveContent = ContentBase & {
  type: typeof ChatMessageType.SystemDirective;
  directive: SystemDirective;
  targetNickname?: string;
};

export type SystemNoticeContent = ContentBase & {
  type: typeof ChatMessageType.SystemNotice;
  level: 'info' | 'warning' | 'error';
  message: string;
};

export type SystemSkillReturnContent = ContentBase & {
  type: typeof ChatMessageType.SystemSkillReturn;
  skillId: string;
  output: unknown;
  error?: string;
  systemWarn?: string;
};

export type ChatMessageContent =
  UserOrAgentContent | SystemDirectiveContent | SystemNoticeContent | SystemSkillReturnContent;

/** The id of the low-energy notice, which is created on the device and never sent or stored. */
export const CHAT_LOCAL_BILLING_MESSAGE_ID = 'local:chat-billing-insufficient';
export const CHAT_IMAGE_MAX_PER_MESSAGE = 3;
export const CHAT_AUDIO_TEXT_MAX_CHARS = 1000;
export const SKIT_NARRATOR_SPEAKER_KEY = '__NARRATOR__';
export const MESSAGE_RECALL_WINDOW_MS = 3600000;
/** A story's opening alone can't be retold. */
export const SKIT_RETELL_MIN_MESSAGES = 2;

/** The server's settings for chats. */
export const CHAT_CONSTS = {
  CHAT_DEFAULT_INTIMACY_DELTA: 1,
  CHAT_RELATIONSHIP_CHANGE_MIN_INTERVAL_MS: 60000,
  CHAT_MAX_MESSAGES_TO_LLM: 100,
  CHAT_MEMORY_MEMORIZING_MAX_MESSAGES: 400,
  CHAT_MEMORY_MEMORIZING_MIN_PENDING: 100,
  CHAT_MEMORY_MEMORIZING_DELAY_SECONDS: 300,
  CHAT_MEMORY_MEMORIZING_MIN_PENDING_ON_DELAY: 20,
  CHAT_MEMORY_DAY_SUMMARY_MAX_CHARS: 400,
  CHAT_MEMORY_LOG_ENTRY_MAX_CHARS: 20,
  CHAT_MAX_MESSAGES_PER_REQUEST: 2000,
  CHAT_DEFAULT_HISTORY_CURSOR_LIMIT: 10,
  CHAT_SKIT_DEFAULT_HISTORY_CURSOR_LIMIT: 3,
  CHAT_DEFAULT_NEW_MESSAGE_CURSOR_LIMIT: 10,
  CREATION_ROLE_OVERLAP: 5,
} as const;

/** The brackets that enclose stage directions. */
export const CLOSING_PARENTHESIS_BY_OPENING: Readonly<Record<string, string>> = {
  '(': ')',
  '（': '）',
};

const parentheticalTextPattern = new RegExp(
  Object.entries(CLOSING_PARENTHESIS_BY_OPENING)
    .map(([opening, closing]) => `[${opening}][^${opening}${closing}]*[${closing}]`)
    .join('|'),
  'g',
);

/**
 * `test` always searches from the start, whereas a global pattern would continue after its last
 * match.
 */
export const CHAT_PARENTHETICAL_TEXT_PATTERN: RegExp = Object.assign(parentheticalTextPattern, {
  test: (text: string) => text.search(parentheticalTextPattern) >= 0,
});

/** The fields that a caller passes for a message. An id and a time are optional. */
type ContentFields<T extends ChatMessageContent> = Omit<T, keyof ContentBase | 'type'> &
  Partial<ContentBase>;

export class MsgContentMaker {
  static makeBase<T extends ChatMessageType>(
    type: T,
    {
      idOrigin = 'backend',
      withDatetime = true,
    }: { idOrigin?: ChatMessageIdOrigin; withDatetime?: boolean } = {},
  ): ContentBase & { type: T } {
    const base = { messageId: generateChatMessageId(idOrigin), type };
    return withDatetime ? { ...base, datetime: displayTimestamp() } : base;
  }

  static makeSystemSkillReturn(
    fields: ContentFields<SystemSkillReturnContent>,
  ): SystemSkillReturnContent {
    return { ...MsgContentMaker.makeBase(ChatMessageType.SystemSkillReturn), ...fields };
  }

  static makeSystemDirective(
    fields: ContentFields<SystemDirectiveContent>,
  ): SystemDirectiveContent {
    return { ...MsgContentMaker.makeBase(ChatMessageType.SystemDirective), ...fields };
  }

  static makeSystemNotice(fields: ContentFields<SystemNoticeContent>): SystemNoticeContent {
    return { ...MsgContentMaker.makeBase(ChatMessageType.SystemNotice), ...fields };
  }

  /**
   * The base fields come last, because a model must not choose the id, type or time of its message.
   */
  static makeUserOrAgentByLLM(fields: ContentFields<UserOrAgentContent>): UserOrAgentContent {
    return { ...fields, ...MsgContentMaker.makeBase(ChatMessageType.UserOrAgentMessage) };
  }

  static makeUserOrAgentTransfer(value: TransferValue): UserOrAgentContent {
    return {
      ...MsgContentMaker.makeBase(ChatMessageType.UserOrAgentMessage),
      contents: [{ type: ContentItemType.Transfer, value }],
    };
  }

  static makeUserOrAgentLocation(value: LocationValue): UserOrAgentContent {
    return {
      ...MsgContentMaker.makeBase(ChatMessageType.UserOrAgentMessage),
      contents: [{ type: ContentItemType.Location, value }],
    };
  }

  static makeUserOrAgentBillingInsufficient(text: string): UserOrAgentContent {
    return {
      ...MsgContentMaker.makeBase(ChatMessageType.UserOrAgentMessage),
      messageId: CHAT_LOCAL_BILLING_MESSAGE_ID,
      contents: [{ type: ContentItemType.Text, value: text }],
    };
  }

  static makeUserOrAgentByFront(
    fields: ContentFields<UserOrAgentContent> & { contents: ContentItem[] },
  ): UserOrAgentContent {
    const base = MsgContentMaker.makeBase(ChatMessageType.UserOrAgentMessage, {
      idOrigin: 'front',
      withDatetime: false,
    });
    return { ...base, ...fields };
  }

  static applyRecall(content: UserOrAgentContent, recalledAt = Date.now()): UserOrAgentContent {
    const { execute, direction_choices, dialogue_choices, planTask, ...kept } = content;
    return { ...kept, contents: [], recalled_at: recalledAt };
  }
}

/** Returns an empty list for messages without items. */
export function getContentItems(content: ChatMessageContent): readonly ContentItem[] {
  return content.type === ChatMessageType.UserOrAgentMessage ? (content.contents ?? []) : [];
}

export function isRecalledMessage(content: ChatMessageContent): boolean {
  return content.type === ChatMessageType.UserOrAgentMessage && content.recalled_at != null;
}

export function isVisibleMessage(content: ChatMessageContent): boolean {
  return (
    content.type === ChatMessageType.UserOrAgentMessage &&
    content.recalled_at == null &&
    Boolean(content.contents?.length)
  );
}

export function isUserFacingMessage(content: ChatMessageContent): boolean {
  return content.type === ChatMessageType.SystemNotice || isVisibleMessage(content);
}

type MessageRow = { content: ChatMessageContent };

export function filterVisibleMessages<T extends MessageRow>(rows: readonly T[]): T[] {
  return rows.filter((row) => isVisibleMessage(row.content));
}

export function findFirstVisibleMessage<T extends MessageRow>(rows: readonly T[]): T | undefined {
  return rows.find((row) => isVisibleMessage(row.content));
}

export function findFirstUserFacingMessage<T extends MessageRow>(
  rows: readonly T[],
): T | undefined {
  return rows.find((row) => isUserFacingMessage(row.content));
}

export function isLocalBillingNotice({ content }: MessageRow): boolean {
  return content.messageId === CHAT_LOCAL_BILLING_MESSAGE_ID;
}

/**
 * Whether the row is a notice and a visible message follows it. The low-energy notice doesn't count
 * as such a message.
 */
export function isSupersededSystemNotice(rows: readonly MessageRow[], index: number): boolean {
  return (
    rows[index]?.content.type === ChatMessageType.SystemNotice &&
    rows.slice(index + 1).some((row) => isVisibleMessage(row.content) && !isLocalBillingNotice(row))
  );
}
