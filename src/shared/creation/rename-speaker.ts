import { trimText } from '@/shared/util/text';
import type { AgentPrologue, CharacterDraft } from './types';

type Prologues = Pick<CharacterDraft, 'prologue' | 'minichat_prologue'>;

/**
 * Renames the character as the speaker in its prologues, and returns the prologues that changed. If
 * the new name is empty, the lines keep the old one.
 */
export function renameSpeaker(
  draft: Prologues & { userFields: { nickname: string } },
  newName: string | undefined,
): Prologues {
  const character = trimText(newName);
  if (!character) return {};
  const speaker = trimText(draft.userFields.nickname) || findOnlySpeaker(draft);
  if (!speaker || speaker === character) return {};
  const isOwnLine = (item: { character?: string }) => trimText(item.character) === speaker;
  const rename = (opening: AgentPrologue | undefined) =>
    opening?.contents.some(isOwnLine) && {
      ...opening,
      contents: opening.contents.map((item) => (isOwnLine(item) ? { ...item, character } : item)),
    };
  const prologue = rename(draft.prologue);
  const minichat_prologue = rename(draft.minichat_prologue);
  return { ...(prologue && { prologue }), ...(minichat_prologue && { minichat_prologue }) };
}

/**
 * Returns the speaker if the prologues have only one. If the character's name has been cleared,
 * this is how its old name is found.
 */
function findOnlySpeaker({ prologue, minichat_prologue }: Prologues): string | undefined {
  const lines = [prologue, minichat_prologue].flatMap((opening) => opening?.contents ?? []);
  const speakers = new Set(lines.map(({ character }) => trimText(character)).filter(Boolean));
  return speakers.size === 1 ? [...speakers][0] : undefined;
}
