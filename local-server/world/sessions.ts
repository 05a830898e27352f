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

/** A conversation of two: a user with a copy of a work, or with another user. */
export type Session = {
  sessionId: string;
  mode: ChatSessionMode;
  partyIds: [userId: string, peerId: string];
  createdAt: number;
  /**
   * What each party still has of the conversation, the oldest first; the rows are shared. Who has
   * left has nothing, until the next message.
   */
  histories: Map<string, ServerChatMessage[]>;
  /** Up to which message each party has read. */
  readAt: Map<string, number>;
  /** The time of the last message, and whether two have it. */
  lastTime?: number;
  isLastTimeShared?: boolean;
  /** In place of the usual sizes. */
  pageSize?: number;
};

/** A message that follows so closely shares the time of the one before, as in a busy database. */
const SAME_TIME_MS = 50;

export class Sessions {
  private all: Session[] = [];
  private readonly nextMessageId = countFrom(1);
  /** Polls go by the time of a message's last change, so changes have the same clock. */
  private readonly tick = startClock();

  find(sessionId: string | undefined): Session | undefined {
    return this.all.find((session) => session.sessionId === sessionId);
  }

  /** Only the two who talk can open a conversation. */
  get(sessionId: string | undefined, { user_id }: ServerUser): Session {
    const session = this.find(sessionId);
    if (!session?.partyIds.includes(user_id)) throw new Refusal('会话不存在或已删除');
    return session;
  }

  /** Finds only what the viewer can see. */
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

  /** Two have at most one conversation of each mode. */
  findBetween(oneId: string, otherId: string, mode: ChatSessionMode): Session | undefined {
    return this.all.find((session) => session.mode === mode && isBetween(session, oneId, otherId));
  }

  listOf(userId: string): Session[] {
    return this.all.filter(({ histories }) => histories.has(userId));
  }

  /** The counterpart speaks first when it has an opening scene. */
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

  /** Puts messages before all others, the newest of them first. */
  addHistory(
    session: Session,
    messages: { fromId: string; content: ChatMessageContent; createdAt: number }[],
  ): void {
    // Given from the newest on; of one time the later one has the higher number.
    const older = messages
      .toReversed()
      .map(({ fromId, content, createdAt }) => this.makeMessage(fromId, content, createdAt));
    for (const [userId, history] of session.histories) {
      session.histories.set(userId, [...older, ...history]);
    }
    session.createdAt = older[0]?.created_at ?? session.createdAt;
  }

  /** Both parties see it, whoever of them still has the message. */
  recall(message: ServerChatMessage, content: UserOrAgentContent): UserOrAgentContent {
    this.noteChange(message);
    const recalled = MsgContentMaker.applyRecall(content, message.updated_at);
    message.content = recalled;
    return recalled;
  }

  /** Polls bring what has changed. */
  noteChange(message: ServerChatMessage): void {
    message.updated_at = this.tick();
  }

  /** Only the one who deletes it loses it. */
  forget(session: Session, userId: string, message: ServerChatMessage): void {
    session.histories.set(
      userId,
      historyOf(session, userId).filter((one) => one !== message),
    );
  }

  remove(ended: Session): void {
    this.all = this.all.filter((session) => session !== ended);
  }

  /** Never more than two messages share a time. */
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
  session.readAt.set(userId, historyOf(session, userId).at(-1)?.created_at ?? 0);
}

export function countUnread(session: Session, userId: string): number {
  const readAt = session.readAt.get(userId) ?? 0;
  return historyOf(session, userId).filter(
    ({ created_at, from_user_id, content }) =>
      created_at > readAt && from_user_id !== userId && isUserFacingMessage(content),
  ).length;
}
