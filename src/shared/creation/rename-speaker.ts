import { trimText } from '@/shared/util/text';
import type { AgentPrologue, CharacterDraft } from './types';

type Prologues = Pick<CharacterDraft, 'prologue' | 'minichat_prologue'>;

/**
 * Returns the prologues that change when the character is renamed, because lines refer to their
 * speaker by name. If the name is cleared, lines keep the old name until there is a new one.
 */
export function renameSpeaker(
  draft: Prologues & { userFields: { nickname: string } },
  newName: string | undefined,
): Prologues {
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

/**
 * Returns the former name of a character without a name. It is unknown if the prologues have
 * several speakers.
 */
function findOnlySpeaker({ prologue, minichat_prologue }: Prologues): string | undefined {
  const lines = [prologue, minichat_prologue].flatMap((opening) => opening?.contents ?? []);
  const speakers = new Set(lines.map(({ character }) => trimText(character)).filter(Boolean));
  return speakers.size === 1 ? [...speakers][0] : undefined;
}
