import { apiClient } from '@/platform/server/apiClient';
import { LOAD_TIMEOUT_MS } from '@/platform/server/timeouts';
import type {
  ChatMessageContent,
  ChatWakeType,
  UserOrAgentContent,
} from '@/shared/chat/message-content';
import type { MessageLoadOpts } from '@/shared/chat/message-list';
import type {
  ChatMessagesPage,
  ChatSendReply,
  ChatTranslateMessageResult,
  QuickOptionsResult,
} from '@/shared/chat/records';

/** A phone that changes its network leaves requests hanging: the user and the next poll wait for them. */
const SEND_TIMEOUT_MS = 30_000;

/** Silent: the message's own row tells of a failure, once it is certain. */
export async function apiChatSendMessage({
  bodyParams,
}: {
  bodyParams: { sessionId: string; content: ChatMessageContent };
}): Promise<ChatSendReply | undefined> {
  const { data } = await apiClient.post('/chat/sendMessage', bodyParams, {
    silentError: true,
    timeout: SEND_TIMEOUT_MS,
  });
  return data.data;
}

export async function apiChatGetMessages({
  params,
  silentError,
}: {
  params: { sessionId: string } & MessageLoadOpts;
  silentError?: boolean;
}): Promise<ChatMessagesPage | undefined> {
  const { data } = await apiClient.get('/chat/getMessages', {
    params,
    silentError,
    timeout: LOAD_TIMEOUT_MS,
  });
  return data.data;
}

export async function apiChatWake({
  bodyParams,
}: {
  bodyParams: { sessionId: string; toUserId: string; wakeType: ChatWakeType };
}): Promise<void> {
  await apiClient.post('/chat/wake', bodyParams);
}

/** The character's suggestions of what to say next. */
export async function apiChatGenerateQuickOptions({
  bodyParams,
}: {
  bodyParams: { sessionId: string; toUserId: string };
}): Promise<QuickOptionsResult | undefined> {
  const { data } = await apiClient.post('/chat/generateQuickOptions', bodyParams);
  return data.data;
}

/** A row as the server stores it. */
type StoredMessageParams = { sessionId: string; messageIdFromDb: number | string };

/** Silent: the caller tells of a failure, once it is certain. */
export async function apiChatDeleteMessage({
  params,
}: {
  params: StoredMessageParams;
}): Promise<void> {
  await apiClient.post('/chat/deleteMessage', {}, { params, silentError: true });
}

export async function apiChatRecallMessage({
  params,
}: {
  params: StoredMessageParams;
}): Promise<{ content?: UserOrAgentContent } | undefined> {
  const { data } = await apiClient.post('/chat/recallMessage', {}, { params });
  return data.data;
}

/** Translates into Chinese. */
export async function apiChatTranslateMessage({
  bodyParams,
}: {
  bodyParams: { messageIdFromDb: number | string; contentIndex: number };
}): Promise<ChatTranslateMessageResult | undefined> {
  const { data } = await apiClient.post('/chat/translateMessage', bodyParams);
  return data.data;
}

export type EnsuredAudio = { sourceUrl: string; durationMs?: number };

/** Has the server make the sound of a voice item, or find the one it made before. */
export async function apiChatEnsureAudio({
  bodyParams,
  silentError,
}: {
  bodyParams: { messageId: string; contentIndex: number };
  silentError?: boolean;
}): Promise<EnsuredAudio | undefined> {
  const { data } = await apiClient.post('/chat/ensureAudio', bodyParams, { silentError });
  return data.data;
}
