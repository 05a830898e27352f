import { deletedMessages } from '@/features/conversation/sync/deletedMessages';
import { findMessage } from '@/features/conversation/sync/findMessage';
import {
  getSessionMessages,
  setSessionMessages,
} from '@/features/conversation/sync/sessionMessages';
import { isUnanswered } from '@/platform/server/ApiClientError';
import { type LookOptions, lookForOutcome } from '@/platform/server/lookForOutcome';
import type { ChatMessage } from '@/shared/chat/message-list';
import { apiSkitsRetell } from './api';

type Retelling = { sessionId: string; toUserId: string; target: ChatMessage };

/** Has the end of the story told anew, and takes away what the server has removed for it. */
export async function retellTarget({ sessionId, toUserId, target }: Retelling) {
  const removedId = await askToRetell({ sessionId, toUserId, target });
  if (removedId == null) return;
  const named = getSessionMessages(sessionId).find(
    (row) => String(row.messageIdFromDb) === String(removedId),
  );
  const { messageId } = (named ?? target).content;
  // A page that is on its way may still hold it.
  deletedMessages.add(sessionId, messageId, { isUnsent: false });
  setSessionMessages(sessionId, (rows) =>
    rows.filter((row) => row.content.messageId !== messageId),
  );
}

async function askToRetell({ sessionId, toUserId, target }: Retelling) {
  try {
    const answer = await apiSkitsRetell({ bodyParams: { sessionId, toUserId } });
    if (!answer) throw new Error('重说请求未返回结果');
    return answer.deleted_message_id;
  } catch (error) {
    // Often just the answer was lost; then the story is being told anew.
    if (!isUnanswered(error) || !(await isRetold(sessionId, target))) throw error;
    return target.messageIdFromDb;
  }
}

/** As long as nobody knows, the turn is not over: the next one would go by a section that is gone. */
async function isRetold(sessionId: string, target: ChatMessage): Promise<boolean> {
  let isRefused = false;
  const isGone = async (options: LookOptions) => {
    try {
      return (await findMessage(sessionId, target, options)) === null || null;
    } catch (error) {
      isRefused = !isUnanswered(error);
      throw error;
    }
  };
  try {
    return (await lookForOutcome(isGone)) ?? false;
  } catch (error) {
    // A story that was deleted meanwhile is refused however often it is asked for.
    if (isRefused) throw error;
    return isRetold(sessionId, target);
  }
}
