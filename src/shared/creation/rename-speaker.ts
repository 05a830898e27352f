import { trimText } from '@/shared/util/text';
import type { AgentPrologue, CharacterDraft } from './types';

type Openings = Pick<CharacterDraft, 'prologue' | 'minichat_prologue'>;

/**
 * The openings that a new name changes: lines know their speaker by name. A character that loses its
 * name goes on speaking under the old one until it has another.
 */
export function renameSpeaker(
  draft: Openings & { userFields: { nickname: string } },
  newName: string | undefined,
): Openings {
  const character = trimText(newName);
  if (!character) return {};
  const speaker = trimText(draft.userFields.nickname) || findOnlySpeaker(draft);
  if (!speaker || speaker === character) return {};
  const isSpokenBy = (item: { character?: string }) => trimText(item.character) === speaker;
  const rename = (opening: AgentPrologue | undefined) =>
    opening?.contents.some(isSpokenBy) && {
      ...opening,
      contents: opening.contents.map((item) => (isSpokenBy(item) ? { ...item, character } : item)),
    };
  const story = rename(draft.prologue);
  const minichat = rename(draft.minichat_prologue);
  return { ...(story && { prologue: story }), ...(minichat && { minichat_prologue: minichat }) };
}

/** Under the name that a character has lost; beside others nobody can tell which one it was. */
function findOnlySpeaker({ prologue, minichat_prologue }: Openings): string | undefined {
  const lines = [prologue, minichat_prologue].flatMap((opening) => opening?.contents ?? []);
  const speakers = new Set(lines.map(({ character }) => trimText(character)).filter(Boolean));
  return speakers.size === 1 ? [...speakers][0] : undefined;
}
