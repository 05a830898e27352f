import {
  type ChatMessageContent,
  ChatMessageType,
  MsgContentMaker,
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
  /** The oldest first. */
  messages: ServerChatMessage[];
  createdAt: number;
};

export class Sessions {
  private all: Session[] = [];
  private messagesAdded = 0;

  find(sessionId: string | undefined): Session | undefined {
    return this.all.find((session) => session.sessionId === sessionId);
  }

  between(oneId: string, otherId: string): Session[] {
    return this.all.filter(
      ({ partyIds }) => partyIds.includes(oneId) && partyIds.includes(otherId),
    );
  }

  listOf(userId: string): Session[] {
    return this.all.filter(({ partyIds }) => partyIds.includes(userId));
  }

  /** The counterpart speaks first when it has an opening scene. */
  open(
    partyIds: Session['partyIds'],
    mode: ChatSessionMode,
    opening: AgentPrologue | null | undefined,
  ): Session {
    const sessionId = generateId('session');
    const session: Session = { sessionId, mode, partyIds, messages: [], createdAt: Date.now() };
    this.all.push(session);
    if (opening?.contents.length) {
      const base = MsgContentMaker.makeBase(ChatMessageType.UserOrAgentMessage);
      this.addMessage(session, partyIds[1], { ...opening, ...base });
    }
    return session;
  }

  addMessage(session: Session, fromId: string, content: ChatMessageContent): ServerChatMessage {
    this.messagesAdded += 1;
    const now = Date.now();
    const message: ServerChatMessage = {
      messageIdFromDb: this.messagesAdded,
      from_user_id: fromId,
      content,
      created_at: now,
      updated_at: now,
    };
    session.messages.push(message);
    return message;
  }

  removeBetween(oneId: string, otherId: string): void {
    const ended = this.between(oneId, otherId);
    this.all = this.all.filter((session) => !ended.includes(session));
  }
}
