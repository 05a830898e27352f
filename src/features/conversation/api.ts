import { apiClient } from '@/platform/server/apiClient';
import { dropInnerNullRows } from '@/platform/server/dropNullRows';
import { findNewEntry } from '@/platform/server/findNewEntry';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import type { ReadOptions } from '@/platform/server/readOptions';
import { LOAD_TIMEOUT_MS } from '@/platform/server/timeouts';
import {
  type ChatMessageContent,
  ChatMessageType,
  type ChatWakeType,
  type ContentItem,
  ContentItemType,
  type UserOrAgentContent,
} from '@/shared/chat/message-content';
import type { MessageLoadOpts, ServerChatMessage } from '@/shared/chat/message-list';
import type {
  ChatMessagesPage,
  ChatSendReply,
  ChatTranslateMessageResult,
  QuickOptionsResult,
} from '@/shared/chat/records';

/**
 * Much shorter than the default timeout, because a request can hang when the phone switches
 * networks.
 */
const SEND_TIMEOUT_MS = 30_000;

/**
 * The response may lack the sent message, which then arrives with the next poll. Doesn't show
 * errors, because the caller first checks whether the message has arrived anyway.
 */
export function apiChatSendMessage({
  bodyParams,
}: {
  bodyParams: { sessionId: string; content: ChatMessageContent };
}) {
  return apiClient.post<ChatSendReply | null>('/chat/sendMessage', bodyParams, {
    silentError: true,
    timeout: SEND_TIMEOUT_MS,
  });
}

export async function apiChatGetMessages({
  params,
  ...options
}: { params: { sessionId: string } & MessageLoadOpts } & ReadOptions): Promise<ChatMessagesPage> {
  const page = await apiClient.get<ChatMessagesPage>('/chat/getMessages', {
    timeout: LOAD_TIMEOUT_MS,
    params,
    ...options,
  });
  // A message without content would crash the whole chat.
  return { ...page, items: page?.items?.filter(({ content }) => content != null).map(fillGaps) };
}

const BLANK: ContentItem = { type: ContentItemType.Text, value: '' };

/** Replaces null items with blank texts. Removing them would change the index of the others. */
function fillGaps(row: ServerChatMessage): ServerChatMessage {
  const { content } = row;
  if (content?.type !== ChatMessageType.UserOrAgentMessage) return row;
  const { contents } = content;
  const parts: readonly (ContentItem | null)[] = Array.isArray(contents) ? contents : [];
  if (parts === contents && !parts.includes(null)) return row;
  return { ...row, content: { ...content, contents: parts.map((part) => part ?? BLANK) } };
}

export async function apiChatWake({
  bodyParams,
}: {
  bodyParams: { sessionId: string; toUserId: string; wakeType: ChatWakeType };
}): Promise<void> {
  const params = { sessionId: bodyParams.sessionId, direction: 'historyCursor' } as const;
  await apiClient.post<unknown>('/chat/wake', bodyParams, {
    // If the response is lost, any new message counts as a sign that the request has arrived: a
    // character's reply or, between users, the poke itself.
    ifLost: findNewEntry({
      read: async (options) => (await apiChatGetMessages({ params, ...options })).items ?? [],
      idOf: ({ content }) => content.messageId,
      find: ([newest]) => newest,
    }),
  });
}

/** Generates suggestions for the user's next message. */
export async function apiChatGenerateQuickOptions({
  bodyParams,
}: {
  bodyParams: { sessionId: string; toUserId: string };
}): Promise<QuickOptionsResult> {
  return dropInnerNullRows(await apiClient.post('/chat/generateQuickOptions', bodyParams));
}

type StoredMessageParams = { sessionId: string; messageIdFromDb: number | string };

export async function apiChatDeleteMessage(
  { params }: { params: StoredMessageParams },
  options?: ApiCallOptions<unknown>,
): Promise<void> {
  await apiClient.post('/chat/deleteMessage', {}, { ...options, params });
}

export function apiChatRecallMessage(
  { params }: { params: StoredMessageParams },
  options?: ApiCallOptions<{ content?: UserOrAgentContent }>,
) {
  return apiClient.post<{ content?: UserOrAgentContent }>(
    '/chat/recallMessage',
    {},
    { ...options, params },
  );
}

/** Translates one item of a message into Chinese. */
export function apiChatTranslateMessage({
  bodyParams,
}: {
  bodyParams: { messageIdFromDb: number | string; contentIndex: number };
}) {
  return apiClient.post<ChatTranslateMessageResult>('/chat/translateMessage', bodyParams);
}

export type EnsuredAudio = { sourceUrl: string; durationMs?: number };

/** Makes the server generate the audio of a message item. */
export function apiChatEnsureAudio({
  bodyParams,
  silentError,
}: {
  bodyParams: { messageId: string; contentIndex: number };
  silentError?: boolean;
}) {
  return apiClient.post<EnsuredAudio | null>('/chat/ensureAudio', bodyParams, { silentError });
}
