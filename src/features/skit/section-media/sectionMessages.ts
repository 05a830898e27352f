import {
  getSessionMessages,
  setSessionMessages,
} from '@/features/conversation/sync/sessionMessages';
import type { SkitSectionMedia } from '@/shared/chat/message-content';
import { type ChatMessage, isStored } from '@/shared/chat/message-list';
import type { SkitSectionMediaKey } from '@/shared/chat/skit-records';
import { listSectionMediasFromMessage } from './sectionMedias';

type SectionKey = Pick<SkitSectionMediaKey, 'session_id' | 'message_id'>;

export function toSectionKey(sessionId: string, message: ChatMessage): SectionKey {
  if (!sessionId) throw new Error('会话未就绪');
  if (!isStored(message)) throw new Error('消息尚未落库，请稍后再试');
  return { session_id: sessionId, message_id: String(message.messageIdFromDb) };
}

export function makeSectionMatcher(messageId: number | string) {
  return ({ messageIdFromDb }: Pick<ChatMessage, 'messageIdFromDb'>) =>
    String(messageIdFromDb) === String(messageId);
}

/** Returns the current version of the section. The caller may have an older one. */
export function findSection({ session_id, message_id }: SectionKey): ChatMessage | undefined {
  return getSessionMessages(session_id).find(makeSectionMatcher(message_id));
}

/** Ignores a section that isn't loaded, because it will load with the server's data. */
export function changeSectionMedias(
  key: SectionKey,
  change: (medias: readonly SkitSectionMedia[]) => SkitSectionMedia[],
): void {
  const section = findSection(key);
  if (!section) return;
  const section_medias = change(listSectionMediasFromMessage(section));
  const changed = { ...section, content: { ...section.content, section_medias } } as ChatMessage;
  setSessionMessages(key.session_id, (rows) =>
    rows.map((row) => (row === section ? changed : row)),
  );
}
