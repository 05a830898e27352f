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
};

export class Sessions {
  private all: Session[] = [];
  private messagesAdded = 0;
  private lastTick = 0;

  find(sessionId: string | undefined): Session | undefined {
    return this.all.find((session) => session.sessionId === sessionId);
  }

  between(oneId: string, otherId: string): Session[] {
    return this.all.filter(
      ({ partyIds }) => partyIds.includes(oneId) && partyIds.includes(otherId),
    );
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
    const message = this.makeMessage(fromId, content, this.tick());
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
    const older = messages
      .map(({ fromId, content, createdAt }) => this.makeMessage(fromId, content, createdAt))
      .reverse();
    for (const [userId, history] of session.histories) {
      session.histories.set(userId, [...older, ...history]);
    }
    session.createdAt = older[0]?.created_at ?? session.createdAt;
  }

  /** Both parties see it, whoever of them still has the message. */
  recall(message: ServerChatMessage, content: UserOrAgentContent): UserOrAgentContent {
    message.updated_at = this.tick();
    const recalled = MsgContentMaker.applyRecall(content, message.updated_at);
    message.content = recalled;
    return recalled;
  }

  /** Only the one who deletes it loses it. */
  forget(session: Session, userId: string, message: ServerChatMessage): void {
    session.histories.set(
      userId,
      historyOf(session, userId).filter((one) => one !== message),
    );
  }

  remove(ended: readonly Session[]): void {
    this.all = this.all.filter((session) => !ended.includes(session));
  }

  removeBetween(oneId: string, otherId: string): void {
    this.remove(this.between(oneId, otherId));
  }

  /** Pages and polls go by these times, so no two changes share one. */
  private tick(): number {
    this.lastTick = Math.max(Date.now(), this.lastTick + 1);
    return this.lastTick;
  }

  private makeMessage(
    fromId: string,
    content: ChatMessageContent,
    createdAt: number,
  ): ServerChatMessage {
    this.messagesAdded += 1;
    return {
      messageIdFromDb: this.messagesAdded,
      from_user_id: fromId,
      content,
      created_at: createdAt,
      updated_at: createdAt,
    };
  }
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
