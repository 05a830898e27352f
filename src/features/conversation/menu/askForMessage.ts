import { isSignedOutError } from '@/platform/server/ApiClientError';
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
  { messageIdFromDb, createdAt }: ChatMessage,
  failure: unknown,
): Promise<ServerChatMessage | null | undefined> {
  if (isSignedOutError(failure)) return;
  const historyCursor = String(Number(createdAt) + 1);
  const params = { sessionId, direction: 'historyCursor', historyCursor } as const;
  const answer = apiChatGetMessages({ params, silentError: true }).then(
    ({ items }) => items && (items.find((row) => row.messageIdFromDb === messageIdFromDb) ?? null),
    () => undefined,
  );
  return Promise.race([answer, sleep(LONGEST_CHECK_MS).then(() => undefined)]);
}
