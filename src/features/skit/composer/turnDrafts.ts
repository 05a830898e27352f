import { createTypedDrafts } from '@/platform/session/createTypedDrafts';

/** What the player is writing, by the story's session. */
export const turnDrafts = createTypedDrafts({ text: '' });

/** The next turn may have been begun meanwhile, in place of the sent one or behind it. */
export function dropSentTurn(sessionId: string, typed: string): boolean {
  const { text } = turnDrafts.read(sessionId);
  if (!text.startsWith(typed)) return false;
  turnDrafts.write(sessionId, { text: text.slice(typed.length) });
  return true;
}
