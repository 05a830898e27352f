import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { AppStorage } from '@/platform/storage/AppStorage';
import { STORAGE_KEY_PREFIXES } from '@/platform/storage/storageKeys';
import type { ChatMessage } from '@/shared/chat/message-list';

/**
 * A message that the server hasn't confirmed, stored on the device. Each message has its own entry,
 * so that browser tabs don't overwrite each other's messages.
 */
type UnsentEntry = {
  row?: ChatMessage;
  /** When the user deleted the message, which may still reach the server. */
  deletedAt?: number;
};

const entryKey = (...parts: string[]) => {
  const userId = useGlobalAuthStore.getState().authData?.user.user_id;
  return userId === undefined
    ? null
    : [STORAGE_KEY_PREFIXES.UNSENT_MESSAGE + userId, ...parts].join(':');
};

const warn = (error: unknown) => console.warn('[chat] 未发出的消息没有存好:', error);

export function keepUnsentMessage(sessionId: string, messageId: string, entry: UnsentEntry): void {
  const key = entryKey(sessionId, messageId);
  if (key) AppStorage.setJson(key, entry).catch(warn);
}

export function dropUnsentMessage(sessionId: string, messageId: string): void {
  const key = entryKey(sessionId, messageId);
  if (key) AppStorage.removeItem(key).catch(warn);
}

/**
 * Returns the time up to which clearing a chat removes its unsent messages. It can be later than
 * now, because each message is dated after the previous one, even if the device's clock is slow.
 */
export async function getClearingTime(sessionId: string): Promise<number> {
  const entries = await readUnsentMessages(sessionId).catch(warn);
  return Math.max(Date.now(), ...(entries ?? []).map(({ row }) => row?.createdAt ?? 0));
}

export async function dropUnsentUntil(sessionId: string, time: number): Promise<void> {
  const entries = await readUnsentMessages(sessionId).catch(warn);
  for (const { messageId, row } of entries ?? []) {
    if (!isWrittenAfter(time, row)) dropUnsentMessage(sessionId, messageId);
  }
}

export const isWrittenAfter = (time: number, row?: ChatMessage): boolean =>
  Number(row?.createdAt) > time;

export async function readUnsentMessages(
  sessionId: string,
): Promise<(UnsentEntry & { messageId: string })[]> {
  const start = entryKey(sessionId, '');
  if (!start) return [];
  const keys = (await AppStorage.getAllKeys()).filter((key) => key.startsWith(start));
  const entries = await Promise.all(keys.map((key) => AppStorage.getJson<UnsentEntry>(key)));
  return entries.map((entry, index) => ({
    ...entry,
    messageId: (keys[index] ?? '').slice(start.length),
  }));
}
