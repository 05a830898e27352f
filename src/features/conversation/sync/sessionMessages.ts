import { create } from 'zustand';
import {
  dropUnsentMessage,
  isWrittenAfter,
  keepUnsentMessage,
  readUnsentMessages,
} from '@/features/sessions/stores/unsentMessages';
import { useChatListStore } from '@/features/sessions/stores/useChatListStore';
import { isSignedInUser, useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { registerUserScopedReset } from '@/platform/session/userScopedStores';
import { isLocalBillingNotice } from '@/shared/chat/message-content';
import { appendNewMessages, type ChatMessage, isStored } from '@/shared/chat/message-list';
import type { SetMessages } from '../types';
import { deletedMessages } from './deletedMessages';

/**
 * The message lists by session id. They outlive their pages, so that pending and failed messages
 * are still there when the user returns. These messages are also stored on the device, where they
 * survive a restart and a sign-out.
 */
const useMessageLists = create<Record<string, ChatMessage[]>>()(() => ({}));

const NO_MESSAGES: ChatMessage[] = [];

/** Calls of `loadUnsent` by session id. Each session needs only one per sign-in. */
const restorations = new Map<string, Promise<void>>();

registerUserScopedReset(() => {
  restorations.clear();
  useMessageLists.setState({}, true);
});

useChatListStore.subscribe(({ clearedSessionAt }, previous) => {
  for (const [sessionId, time] of Object.entries(clearedSessionAt)) {
    if (time === previous.clearedSessionAt[sessionId]) continue;
    setSessionMessages(sessionId, (rows) =>
      rows.filter((row) => isUnsent(row) && isWrittenAfter(time, row)),
    );
  }
});

export function useSessionMessages(sessionId: string): ChatMessage[] {
  return useMessageLists((lists) => lists[sessionId]) ?? NO_MESSAGES;
}

export function getSessionMessages(sessionId: string): ChatMessage[] {
  return useMessageLists.getState()[sessionId] ?? NO_MESSAGES;
}

/** Calls `onChange` whenever the session's list changes. Returns a function that unsubscribes. */
export function watchSessionMessages(
  sessionId: string,
  onChange: (messages: readonly ChatMessage[]) => void,
): () => void {
  return useMessageLists.subscribe((lists, before) => {
    if (lists[sessionId] !== before[sessionId]) onChange(lists[sessionId] ?? NO_MESSAGES);
  });
}

export function setSessionMessages(sessionId: string, next: Parameters<SetMessages>[0]): void {
  const current = getSessionMessages(sessionId);
  const messages = typeof next === 'function' ? next(current) : next;
  if (messages === current) return;
  useMessageLists.setState({ [sessionId]: messages });
  updateUnsentStorage(sessionId, current.filter(isUnsent), messages.filter(isUnsent));
}

export function isUnsent(row: ChatMessage): boolean {
  return !isStored(row) && Boolean(row.isSending || row.sendError);
}

/** Returns the ids of messages to remove if the server's latest page doesn't contain them. */
export function getIdsFromEarlierVisit(sessionId: string): Set<string> {
  const rows = getSessionMessages(sessionId).filter(
    (row) => !isUnsent(row) && !isLocalBillingNotice(row),
  );
  return new Set(rows.map(({ content }) => content.messageId));
}

/**
 * Removes older messages when the page closes. Keeps the latest `pageSize` stored messages and all
 * unsent ones.
 */
export function trimToLastPage(sessionId: string, pageSize: number): void {
  setSessionMessages(sessionId, (rows) => {
    const first = rows.filter(isStored).at(-pageSize);
    const start = first ? rows.indexOf(first) : 0;
    return start > 0 ? rows.filter((row, index) => index >= start || isUnsent(row)) : rows;
  });
}

function updateUnsentStorage(sessionId: string, before: ChatMessage[], now: ChatMessage[]): void {
  for (const row of now) {
    if (!before.includes(row)) keepUnsentMessage(sessionId, row.content.messageId, { row });
  }
  const ids = new Set(now.map(({ content }) => content.messageId));
  for (const { content } of before) {
    if (!ids.has(content.messageId)) dropUnsentMessage(sessionId, content.messageId);
  }
}

/** Restores unsent messages from the device as failed, so that the user can send them again. */
export function restoreUnsent(sessionId: string): Promise<void> {
  const known = restorations.get(sessionId);
  if (known) return known;
  const restoration = loadUnsent(sessionId).catch((error) =>
    console.warn('[chat] 未发出的消息没有读出来:', error),
  );
  restorations.set(sessionId, restoration);
  return restoration;
}

async function loadUnsent(sessionId: string): Promise<void> {
  const userId = useGlobalAuthStore.getState().authData?.user.user_id;
  const entries = await readUnsentMessages(sessionId);
  if (!isSignedInUser(userId)) return;
  const current = getSessionMessages(sessionId);
  const currentIds = new Set(current.map(({ content }) => content.messageId));
  const rows: ChatMessage[] = [];
  for (const { messageId, row, deletedAt } of entries) {
    if (deletedAt) deletedMessages.restore(sessionId, messageId, deletedAt);
    else if (row && !currentIds.has(messageId)) {
      rows.push({ ...row, isSending: false, sendError: row.sendError ?? '消息没有发出去' });
    }
  }
  // Bypasses `setSessionMessages`, which would store the messages on the device again, although
  // another tab may have sent them in the meantime.
  if (rows.length > 0) useMessageLists.setState({ [sessionId]: appendNewMessages(current, rows) });
}
