import {
  type ChatMessageContent,
  ChatMessageType,
  isUserFacingMessage,
  MsgContentMaker,
  type UserOrAgentContent,
} from '@/shared/chat/message-content';
import type { ServerChatMessage } from '@/shared/chat/message-list';
import type { ChatSessionMode } from '@/shared/chat/sessions';
import type { AgentPrologue } from '@/shared/creation/types';
import { generateId } from '@/shared/ids';
import { Refusal } from '../reply';
import { countFrom } from './countFrom';
import { startClock } from './startClock';
import type { ServerUser } from './users';

/** A conversation between a user and either a copy of a work or another user. */
export type Session = {
  sessionId: string;
  mode: ChatSessionMode;
  partyIds: [userId: string, peerId: string];
  createdAt: number;
  /**
   * The messages that each party still has, oldest first. The parties share the message objects. A
   * party who has deleted the chat has no entry until the next message.
   */
  histories: Map<string, ServerChatMessage[]>;
  /** The time up to which each party has read the messages. */
  readAt: Map<string, number>;
  lastTime?: number;
  /** Whether the last two messages have the same time. */
  isLastTimeShared?: boolean;
  /** The number of messages per page, if it differs from the default. */
  pageSize?: number;
};

/**
 * A message that follows another one within this time may get the same timestamp, as can happen on
 * a busy server.
 */
const SAME_TIME_MS = 50;

export class Sessions {
  private all: Session[] = [];
  private readonly nextMessageId = countFrom(1);
  /**
   * New messages and later changes take their times from the same clock, because a poll returns
   * everything that has changed since a given time.
   */
  private readonly tick = startClock();

  find(sessionId: string | undefined): Session | undefined {
    return this.all.find((session) => session.sessionId === sessionId);
  }

  /** Returns the session if the user is one of its parties. Refuses otherwise. */
  get(sessionId: string | undefined, { user_id }: ServerUser): Session {
    const session = this.find(sessionId);
    if (!session?.partyIds.includes(user_id)) throw new Refusal('会话不存在或已删除');
    return session;
  }

  /** Returns a message that the user still has. Refuses otherwise. */
  getMessage(
    messageId: number | string | undefined,
    { user_id }: ServerUser,
  ): { session: Session; message: ServerChatMessage } {
    for (const session of this.listOf(user_id)) {
      const message = historyOf(session, user_id).find(
        ({ messageIdFromDb }) => String(messageIdFromDb) === String(messageId),
      );
      if (message) return { session, message };
    }
    throw new Refusal('消息不存在或已删除');
  }

  /** Finds the conversation of two parties. They have at most one for each mode. */
  findBetween(oneId: string, otherId: string, mode: ChatSessionMode): Session | undefined {
    return this.all.find((session) => session.mode === mode && isBetween(session, oneId, otherId));
  }

  listOf(userId: string): Session[] {
    return this.all.filter(({ histories }) => histories.has(userId));
  }

  /**
   * Creates a conversation. The opening scene, if any, is the first message from the counterpart.
   */
  open(
    partyIds: Session['partyIds'],
    mode: ChatSessionMode,
    opening: AgentPrologue | null | undefined,
  ): Session {
    const session: Session = {
      sessionId: generateId('session'),
      mode,
      partyIds,
      createdAt: this.tick(),
      histories: new Map(partyIds.map((id) => [id, []])),
      readAt: new Map(),
    };
    this.all.push(session);
    if (opening?.contents.length) {
      const base = MsgContentMaker.makeBase(ChatMessageType.UserOrAgentMessage);
      this.addMessage(session, partyIds[1], { ...structuredClone(opening), ...base });
    }
    return session;
  }

  addMessage(session: Session, fromId: string, content: ChatMessageContent): ServerChatMessage {
    const message = this.makeMessage(fromId, content, this.chooseTime(session));
    for (const id of session.partyIds) {
      session.histories.set(id, [...historyOf(session, id), message]);
    }
    return message;
  }

  /** Marks the session as read and moves it to the top of the user's list. */
  markOpened(session: Session, userId: string): void {
    session.readAt.set(userId, this.tick());
  }

  /** Adds messages before all existing ones. `messages` is sorted from newest to oldest. */
  addHistory(
    session: Session,
    messages: { fromId: string; content: ChatMessageContent; createdAt: number }[],
  ): void {
    // Oldest first, so that later messages get higher ids, even if they have the same time.
    const older = messages
      .toReversed()
      .map(({ fromId, content, createdAt }) => this.makeMessage(fromId, content, createdAt));
    for (const [userId, history] of session.histories) {
      session.histories.set(userId, [...older, ...history]);
    }
    session.createdAt = older[0]?.created_at ?? session.createdAt;
  }

  /** Recalls a message for both parties and returns its new content. */
  recall(message: ServerChatMessage, content: UserOrAgentContent): UserOrAgentContent {
    this.markChanged(message);
    const recalled = MsgContentMaker.applyRecall(content, message.updated_at);
    message.content = recalled;
    return recalled;
  }

  /** Marks the message as changed, so that polls return it again. */
  markChanged(message: ServerChatMessage): void {
    message.updated_at = this.tick();
  }

  /** Deletes the message for this user only. */
  forget(session: Session, userId: string, message: ServerChatMessage): void {
    session.histories.set(
      userId,
      historyOf(session, userId).filter((other) => other !== message),
    );
  }

  remove(ended: Session): void {
    this.all = this.all.filter((session) => session !== ended);
  }

  /** Returns the time for a new message. At most two messages of a session share a time. */
  private chooseTime(session: Session): number {
    const now = this.tick();
    const { lastTime = 0, isLastTimeShared = false } = session;
    session.isLastTimeShared = !isLastTimeShared && now - lastTime < SAME_TIME_MS;
    if (!session.isLastTimeShared) session.lastTime = now;
    return session.lastTime ?? now;
  }

  private makeMessage(
    fromId: string,
    content: ChatMessageContent,
    createdAt: number,
  ): ServerChatMessage {
    return {
      messageIdFromDb: this.nextMessageId(),
      from_user_id: fromId,
      content,
      created_at: createdAt,
      updated_at: createdAt,
    };
  }
}

function isBetween({ partyIds }: Session, oneId: string, otherId: string): boolean {
  return partyIds.includes(oneId) && partyIds.includes(otherId);
}

export function peerIdOf({ partyIds }: Session, { user_id }: ServerUser): string {
  return partyIds.find((id) => id !== user_id) ?? '';
}

export function historyOf(session: Session, userId: string): ServerChatMessage[] {
  return session.histories.get(userId) ?? [];
}

export function markRead(session: Session, userId: string): void {
  const lastTime = historyOf(session, userId).at(-1)?.created_at ?? 0;
  session.readAt.set(userId, Math.max(lastTime, readAtOf(session, userId)));
}

export function readAtOf({ readAt }: Session, userId: string): number {
  return readAt.get(userId) ?? 0;
}

export function countUnread(session: Session, userId: string): number {
  const readAt = readAtOf(session, userId);
  return historyOf(session, userId).filter(
    ({ created_at, from_user_id, content }) =>
      created_at > readAt && from_user_id !== userId && isUserFacingMessage(content),
  ).length;
}
