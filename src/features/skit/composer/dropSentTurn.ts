import { messageDrafts } from '@/features/conversation/messageDrafts';

/** The next turn may have been begun meanwhile, in place of the sent one or behind it. */
export function dropSentTurn(sessionId: string, typed: string): boolean {
  const { text } = messageDrafts.read(sessionId);
  if (!text.startsWith(typed)) return false;
  messageDrafts.write(sessionId, { text: text.slice(typed.length) });
  return true;
}
