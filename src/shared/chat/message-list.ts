import { trimText } from '@/shared/util/text';
import { hasTextUse } from './content-items';
import {
  type ChatMessageContent,
  ChatMessageType,
  getContentItems,
  isLocalBillingNotice,
  isRecalledMessage,
  MESSAGE_RECALL_WINDOW_MS,
} from './message-content';

/** A message row as the server returns it. */
export type ServerChatMessage = {
  messageIdFromDb: number | string;
  from_user_id: number | string;
  content: ChatMessageContent;
  created_at: number;
  updated_at: number;
};

/**
 * `from` marks the user's messages, `to` the counterpart's. `system` marks notices and directives.
 * Skill returns count as `from`.
 */
export type ChatDisplayRole = 'from' | 'to' | 'system';

export type ChatMessage = {
  displayRole: ChatDisplayRole;
  content: ChatMessageContent;
  createdAt?: number;
  updatedAt?: number;
  /** Absent until the message has been loaded from the server. */
  messageIdFromDb?: number | string;
  isSending?: boolean;
  sendError?: string | null;
};

export type MessageLoadOpts =
  | { direction: 'historyCursor'; historyCursor?: string }
  | { direction: 'newMessageCursor'; newMessageCursor: number };

function resolveDisplayRole(
  { content, from_user_id }: ServerChatMessage,
  currentUserId: string,
): ChatDisplayRole {
  switch (content.type) {
    case ChatMessageType.SystemDirective:
    case ChatMessageType.SystemNotice:
      return 'system';
    case ChatMessageType.UserOrAgentMessage:
      return String(from_user_id) === currentUserId ? 'from' : 'to';
    default:
      return 'from';
  }
}

export function toChatMessage(row: ServerChatMessage, currentUserId: string): ChatMessage {
  return {
    displayRole: resolveDisplayRole(row, currentUserId),
    content: row.content,
    createdAt: row.created_at,
    updatedAt: row.updated_at,
    messageIdFromDb: row.messageIdFromDb,
  };
}

/**
 * Whether the message was loaded from the server. Until then, its time may come from the device's
 * clock.
 */
export function isStored(
  row: ChatMessage,
): row is ChatMessage & Pick<ServerChatMessage, 'messageIdFromDb'> {
  return row.messageIdFromDb != null && row.messageIdFromDb !== '';
}

export function getNewMessageCursorFromMessages(
  messages: readonly ChatMessage[],
): number | undefined {
  const newestTime = messages
    .filter(isStored)
    .reduce((latest, row) => Math.max(latest, row.createdAt ?? 0, row.updatedAt ?? 0), 0);
  return newestTime || undefined;
}

export function buildPollLatestMessagesLoadOpts(messages: readonly ChatMessage[]): MessageLoadOpts {
  const newMessageCursor = getNewMessageCursorFromMessages(messages);
  return newMessageCursor === undefined
    ? { direction: 'historyCursor' }
    : { direction: 'newMessageCursor', newMessageCursor };
}

export function appendNewMessages(
  current: readonly ChatMessage[],
  incoming: readonly ChatMessage[],
): ChatMessage[] {
  const rowsById = new Map(current.map((row) => [row.content.messageId, row]));
  const currentCount = rowsById.size;
  for (const row of incoming) {
    const sendError = rowsById.get(row.content.messageId)?.sendError;
    rowsById.set(row.content.messageId, sendError ? { ...row, sendError, isSending: false } : row);
  }
  const rows = sortRows([...rowsById.values()], currentCount);
  return [
    ...rows.filter((row) => !isLocalBillingNotice(row)),
    ...rows.filter(isLocalBillingNotice),
  ];
}

/**
 * Sorts rows by time, then by the server's message id. Messages that are still being sent come
 * last. A failed message that was already in the list stays after the user's earlier messages,
 * because its time may come from the device's clock, which can be wrong.
 */
function sortRows(rows: readonly ChatMessage[], currentCount: number): ChatMessage[] {
  let latestOwnPosition = 0;
  const positioned = rows.map((row, index) => {
    const time = row.isSending ? Number.MAX_SAFE_INTEGER : (row.createdAt ?? 0);
    const position =
      row.sendError && index < currentCount ? Math.max(time, latestOwnPosition) : time;
    if (row.displayRole === 'from') latestOwnPosition = Math.max(latestOwnPosition, position);
    return { row, position };
  });
  // Rows with the same time keep their order if one of them has no server id, because the
  // comparison then returns NaN, which counts as equal.
  const serverIdOf = ({ row }: { row: ChatMessage }) => Number(row.messageIdFromDb);
  return positioned
    .sort((a, b) => a.position - b.position || serverIdOf(a) - serverIdOf(b))
    .map(({ row }) => row);
}

export function canShowDeleteInChatList(
  message: ChatMessage,
  { canDeleteAgentMessage }: { canDeleteAgentMessage: boolean },
): boolean {
  if (!message.content.messageId || isLocalBillingNotice(message)) return false;
  switch (message.displayRole) {
    case 'from':
      return message.isSending === true || isStored(message);
    case 'to':
      return canDeleteAgentMessage && isStored(message) && !message.isSending;
    case 'system':
      return isStored(message);
  }
}

export function canRecallChatMessage(
  message: ChatMessage,
  { now = Date.now() }: { now?: number } = {},
): boolean {
  const { displayRole, content, createdAt = 0, isSending } = message;
  return (
    displayRole === 'from' &&
    content.type === ChatMessageType.UserOrAgentMessage &&
    !isRecalledMessage(content) &&
    !isLocalBillingNotice(message) &&
    isStored(message) &&
    !isSending &&
    createdAt > 0 &&
    now - createdAt <= MESSAGE_RECALL_WINDOW_MS
  );
}

/** Returns the text that the user can edit again after a recall. */
export function extractRecallReeditText(content: ChatMessageContent): string {
  return getContentItems(content)
    .filter((item) => hasTextUse(item, 'written'))
    .map((item) => trimText(item.value))
    .filter((text) => text !== '')
    .join('\n');
}
