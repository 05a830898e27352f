import { trimText } from '@/shared/util/text';
import type { AgentPrologue, CharacterDraft } from './types';

type Openings = Pick<CharacterDraft, 'prologue' | 'minichat_prologue'>;

/**
 * The openings that a new name changes: lines know their speaker by name. A character that loses its
 * name goes on speaking under the old one until it has another.
 */
export function renameSpeaker(
  { prologue, minichat_prologue }: Openings,
  oldName: string,
  newName: string | undefined,
): Openings {
  const speaker = trimText(oldName);
  const character = trimText(newName);
  if (!speaker || !character || speaker === character) return {};
  const isSpokenBy = (item: { character?: string }) => trimText(item.character) === speaker;
  const rename = (opening: AgentPrologue | undefined) =>
    opening?.contents.some(isSpokenBy) && {
      ...opening,
      contents: opening.contents.map((item) => (isSpokenBy(item) ? { ...item, character } : item)),
    };
  const story = rename(prologue);
  const minichat = rename(minichat_prologue);
  return { ...(story && { prologue: story }), ...(minichat && { minichat_prologue: minichat }) };
}
