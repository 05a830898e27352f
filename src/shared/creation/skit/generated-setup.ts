import { generateShortId } from '@/shared/ids';
import { trimText, truncateText } from '@/shared/util/text';
import { fillEmpty, PROLOGUE_MODEL } from '../fill-empty';
import { CAST_MODEL, CHAPTERS_MODEL } from '../normalize-draft';
import {
  type PlotChapter,
  SKIT_BIBLE_MAX_LEN,
  SKIT_PLAYER_SELF_SLOT_ID,
  SKIT_PLOT_CHAPTER_CONTENT_MAX_LEN,
  SKIT_PLOT_CHAPTER_MAX_COUNT,
  SKIT_PLOT_CHAPTER_SUCCESS_CONDITION_MAX_LEN,
  SKIT_PLOT_CHAPTER_TITLE_MAX_LEN,
  SKIT_SAMPLE_DIALOGUE_MAX_LEN,
  SKIT_SYNOPSIS_MAX_LEN,
  SKIT_TITLE_MAX_LEN,
  type SkitCastSlot,
  type SkitDraft,
  type SkitGenerateSetupResult,
} from '../types';
import { orderSkitCharactersPlayerFirst } from './cast';
import { createEmptyPlotChapter, getProfile } from './profile';
import { withRole } from './slots';

/**
 * Returns the id, or a new one if it is missing or taken. Ids must be unique, because edits find
 * cast members and chapters by id.
 */
function claimUniqueId(id: string | undefined, taken: Set<string>): string {
  const uniqueId = id && !taken.has(id) ? id : generateShortId();
  taken.add(uniqueId);
  return uniqueId;
}

/**
 * Copies only the type, role and introduction. A bound member's images, profile and voice come from
 * the character that it is bound to.
 */
export function applyBoundCharacterAllowedFields(
  previous: SkitCastSlot,
  generated: SkitCastSlot,
): SkitCastSlot {
  const { card } = previous;
  const introduction = trimText(generated.card.userFields.introduction);
  const slot = {
    ...previous,
    type: generated.type,
    card: { ...card, userFields: { ...card.userFields, introduction } },
  };
  return withRole(slot, generated.role);
}

/**
 * Returns the generated cast. If it contains the name of a member that is bound to a character,
 * that member stays bound.
 */
export function mergeGeneratedCharacters({
  previous,
  generated,
}: {
  previous: readonly SkitCastSlot[];
  generated: readonly SkitCastSlot[];
}): SkitCastSlot[] {
  const previousByName = new Map<string, SkitCastSlot>();
  for (const slot of previous) {
    const name = trimText(slot.card.userFields.nickname);
    if (name && !previousByName.has(name)) previousByName.set(name, slot);
  }
  const boundSlots = generated.map((slot) => {
    const name = trimText(slot.card.userFields.nickname);
    const match = previousByName.get(name);
    if (!match?.agent_user_id) return undefined;
    previousByName.delete(name);
    return match;
  });
  const takenIds = new Set([
    SKIT_PLAYER_SELF_SLOT_ID,
    ...boundSlots.flatMap((slot) => slot?.id ?? []),
  ]);
  return generated.map((slot, index) => {
    const bound = boundSlots[index];
    return bound
      ? applyBoundCharacterAllowedFields(bound, slot)
      : { ...slot, id: claimUniqueId(slot.id, takenIds) };
  });
}

function readGeneratedChapters(chapters: SkitGenerateSetupResult['plot_chapters']): PlotChapter[] {
  if (!chapters.length) return [createEmptyPlotChapter(1)];
  const takenIds = new Set<string>();
  return chapters.slice(0, SKIT_PLOT_CHAPTER_MAX_COUNT).map((chapter) => ({
    id: claimUniqueId(chapter.id, takenIds),
    title: truncateText(chapter.title, SKIT_PLOT_CHAPTER_TITLE_MAX_LEN),
    content: truncateText(chapter.content, SKIT_PLOT_CHAPTER_CONTENT_MAX_LEN),
    success_condition: truncateText(
      chapter.success_condition,
      SKIT_PLOT_CHAPTER_SUCCESS_CONDITION_MAX_LEN,
    ),
  }));
}

/**
 * Texts missing from the response become empty. If the prologue, the cast or the plot is missing,
 * the draft keeps its own.
 */
export function applyGenerateSetupResult(
  draft: SkitDraft,
  result: Partial<SkitGenerateSetupResult>,
): SkitDraft {
  const profile = getProfile(draft);
  const { prologue, characters, plot_chapters } = result;
  return {
    ...draft,
    prologue: prologue ? fillEmpty(prologue, PROLOGUE_MODEL) : draft.prologue,
    userFields: {
      ...draft.userFields,
      nickname: truncateText(result.nickname, SKIT_TITLE_MAX_LEN),
      introduction: truncateText(result.description, SKIT_SYNOPSIS_MAX_LEN),
    },
    profile: {
      ...profile,
      output_settings: '',
      sample_dialogue: truncateText(result.sample_dialogue, SKIT_SAMPLE_DIALOGUE_MAX_LEN),
      characters: characters
        ? orderSkitCharactersPlayerFirst(
            mergeGeneratedCharacters({
              previous: profile.characters,
              generated: fillEmpty(characters, CAST_MODEL),
            }),
          )
        : profile.characters,
      bible: truncateText(result.bible, SKIT_BIBLE_MAX_LEN),
      plot_chapters: plot_chapters
        ? readGeneratedChapters(fillEmpty(plot_chapters, CHAPTERS_MODEL))
        : profile.plot_chapters,
    },
  };
}
