import { deletedMessages } from '@/features/conversation/sync/deletedMessages';
import { findMessage } from '@/features/conversation/sync/findMessage';
import {
  getSessionMessages,
  setSessionMessages,
} from '@/features/conversation/sync/sessionMessages';
import { isUnanswered, isUnclear } from '@/platform/server/ApiClientError';
import { makeReadOptions, type ReadOptions } from '@/platform/server/readOptions';
import type { ChatMessage } from '@/shared/chat/message-list';
import { sleep } from '@/shared/util/timing';
import { apiSkitsRetell } from './api';

const LOOK_INTERVAL_MS = 4000;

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
  const ifLost = async (options: ReadOptions) =>
    (await findMessage(sessionId, target, options)) === null && {
      deleted_message_id: target.messageIdFromDb,
    };
  const options = makeReadOptions();
  const answer = await apiSkitsRetell(
    { bodyParams: { sessionId, toUserId } },
    { ifLost, patience: 'long' },
  ).catch((error) => {
    if (!isUnclear(error)) throw error;
    // Not sent again: by the time the line is back, the story may have another end.
    return lookUntilKnown(() => ifLost(options));
  });
  if (!answer) throw new Error('重说请求未返回结果');
  return answer.deleted_message_id;
}

/** As long as nobody knows, the turn is not over: the next one would go by a section that is gone. */
async function lookUntilKnown<Found>(look: () => Promise<Found>): Promise<Found> {
  for (;;) {
    try {
      return await look();
    } catch (error) {
      if (!isUnanswered(error)) throw error;
    }
    await sleep(LOOK_INTERVAL_MS);
  }
}
