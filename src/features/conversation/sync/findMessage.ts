import { ApiClientError } from '@/platform/server/ApiClientError';
import type { ReadOptions } from '@/platform/server/readOptions';
import type { ChatMessage, ServerChatMessage } from '@/shared/chat/message-list';
import { apiChatGetMessages } from '../api';

/** Returns the message as the server has it now, or null if it is no longer there. */
export async function findMessage(
  sessionId: string,
  { messageIdFromDb, createdAt }: ChatMessage,
  options: ReadOptions,
): Promise<ServerChatMessage | null> {
  const historyCursor = String(Number(createdAt) + 1);
  const params = { sessionId, direction: 'historyCursor', historyCursor } as const;
  const page = await apiChatGetMessages({ params, ...options });
  if (!page?.items) throw new ApiClientError('消息加载失败');
  return page.items.find((row) => row.messageIdFromDb === messageIdFromDb) ?? null;
}
