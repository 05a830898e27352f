import type { LookOptions } from '@/platform/server/lookForOutcome';
import type { ChatMessage, ServerChatMessage } from '@/shared/chat/message-list';
import { apiChatGetMessages } from '../api';

/** Gives the message as the server has it now, null when it is gone there. */
export async function findMessage(
  sessionId: string,
  { messageIdFromDb, createdAt }: ChatMessage,
  options: LookOptions,
): Promise<ServerChatMessage | null> {
  const historyCursor = String(Number(createdAt) + 1);
  const params = { sessionId, direction: 'historyCursor', historyCursor } as const;
  const { items } = await apiChatGetMessages({ params, ...options });
  if (!items) throw new Error('消息加载失败');
  return items.find((row) => row.messageIdFromDb === messageIdFromDb) ?? null;
}
