import { isSignedOutError } from '@/platform/server/ApiClientError';
import type { LookOptions } from '@/platform/server/lookForOutcome';
import type { ChatMessage, ServerChatMessage } from '@/shared/chat/message-list';
import { sleep } from '@/shared/util/timing';
import { apiChatGetMessages } from '../api';

const LONGEST_CHECK_MS = 3000;

/**
 * After a failed change: often just the answer was lost, and the server would refuse the change a
 * second time. Gives the message as the server has it now, null when it is gone there, and nothing
 * when that cannot be found out.
 */
export async function askForMessage(
  sessionId: string,
  message: ChatMessage,
  failure: unknown,
): Promise<ServerChatMessage | null | undefined> {
  if (isSignedOutError(failure)) return;
  const answer = findMessage(sessionId, message, { silentError: true }).catch(() => undefined);
  return Promise.race([answer, sleep(LONGEST_CHECK_MS).then(() => undefined)]);
}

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
