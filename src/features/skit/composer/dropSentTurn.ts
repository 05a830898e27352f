import { messageDrafts } from '@/features/conversation/messageDrafts';

/**
 * Removes the sent text from the composer and keeps what was typed after it. Returns false if the
 * player has changed the sent part in the meantime.
 */
export function dropSentTurn(sessionId: string, sentText: string): boolean {
  const { text } = messageDrafts.read(sessionId);
  if (!text.startsWith(sentText)) return false;
  messageDrafts.write(sessionId, { text: text.slice(sentText.length) });
  return true;
}
