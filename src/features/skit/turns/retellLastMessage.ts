import { deletedMessages } from '@/features/conversation/sync/deletedMessages';
import { findMessage } from '@/features/conversation/sync/findMessage';
import {
  getSessionMessages,
  setSessionMessages,
} from '@/features/conversation/sync/sessionMessages';
import type { ChatMessage } from '@/shared/chat/message-list';
import { apiSkitsRetell } from './api';

type Retelling = { sessionId: string; toUserId: string; target: ChatMessage };

/** Requests a new version of the end of the story, and removes the message that it replaces. */
export async function retellLastMessage({ sessionId, toUserId, target }: Retelling) {
  const removedId = await askToRetell({ sessionId, toUserId, target });
  if (removedId == null) return;
  const removed = getSessionMessages(sessionId).find(
    (row) => String(row.messageIdFromDb) === String(removedId),
  );
  const { messageId } = (removed ?? target).content;
  // Marks the message as deleted, because a running request for the messages may still return it.
  deletedMessages.add(sessionId, messageId, { isUnsent: false });
  setSessionMessages(sessionId, (rows) =>
    rows.filter((row) => row.content.messageId !== messageId),
  );
}

async function askToRetell({ sessionId, toUserId, target }: Retelling) {
  const response = await apiSkitsRetell(
    { bodyParams: { sessionId, toUserId } },
    {
      patience: 'long',
      waitForOutcome: true, // the next turn depends on whether the message still exists
      requiredField: 'deleted_message_id', // null if nothing was deleted, which the check confirms
      ifLost: async (options) =>
        (await findMessage(sessionId, target, options)) === null && {
          deleted_message_id: target.messageIdFromDb,
        },
    },
  );
  if (!response) throw new Error('重说请求未返回结果');
  return response.deleted_message_id;
}
